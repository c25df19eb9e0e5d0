namespace Tovlin.Simulation.PlayerInfo;

/// <summary>What one life leaves to the next, in words: why it is worth going further.</summary>
public sealed class Legacy(Context context)
{
    private static readonly Dictionary<EPremiumModifierType, string> Words = new()
    {
        [EPremiumModifierType.JobMultiplier] = "life.stays.salary",
        [EPremiumModifierType.EducationSpeedMultiplier] = "life.stays.courses",
        [EPremiumModifierType.OfflineIncomeMultiplier] = "life.stays.away",
    };

    /// <summary>One line for each kind; none after a life that got nowhere.</summary>
    public IReadOnlyList<string> Lines()
    {
        var boosts = context.DynamicData.PremiumModifiers;
        var cards = context.DynamicData.Collection.Cards.Values.Count(card => card.IsOwned);
        return
        [
            .. Words.Where(kind => boosts.GetMultiplier(kind.Key) > 1)
                .Select(kind => Text(kind.Value).Format($"{(boosts.GetMultiplier(kind.Key) - 1) * 100:0}%")),
            .. cards > 0 ? [Text("life.stays.cards", cards)] : Array.Empty<string>(),
        ];
    }

    /// <summary>So many more goals, and there will be one boost more to leave; nothing when all have been earned.</summary>
    public int? GoalsToNext()
    {
        var owned = context.DynamicData.PremiumModifiers.Modifiers.Select(boost => boost.ID).ToHashSet();
        var ahead = context.StaticData.GoalPrototype.List.Skip(context.DynamicData.Goal.GoalIndex).ToList();
        var next = ahead.FindIndex(goal =>
            goal.Rewards.Exists(reward => reward.Type == nameof(PremiumModifierReward) && !owned.Contains($"{reward.Value}")));
        return next < 0 ? null : next + 1;
    }
}
