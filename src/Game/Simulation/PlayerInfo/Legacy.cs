namespace Tovlin.Simulation.PlayerInfo;

/// <summary>What one life leaves to the next, in words: why it is worth going further.</summary>
public sealed class Legacy(Context context)
{
    /// <summary>From here on it is worth speaking of what they leave to the next life.</summary>
    public const int NearGoals = 5;

    /// <summary>Texts about each kind end in its word.</summary>
    private static readonly Dictionary<EPremiumModifierType, string> Words = new()
    {
        [EPremiumModifierType.JobMultiplier] = "salary",
        [EPremiumModifierType.EducationSpeedMultiplier] = "courses",
        [EPremiumModifierType.OfflineIncomeMultiplier] = "away",
    };

    /// <summary>All of it, and when that is nothing, what everybody leaves.</summary>
    public string InWords => Lines() is { Count: > 0 } lines ? string.Join(" · ", lines) : Text("life.stays.cat");

    private IEnumerable<EPremiumModifierType> Boosts =>
        Words.Keys.Where(kind => context.DynamicData.PremiumModifiers.GetMultiplier(kind) > 1);

    private int Cards => context.DynamicData.Collection.Cards.Values.Count(card => card.IsOwned);

    private List<string> Lines() =>
    [
        .. Boosts.Select(kind => Line(kind, context.DynamicData.PremiumModifiers.GetMultiplier(kind))),
        .. Cards > 0 ? [Text("life.stays.cards", Cards)] : Array.Empty<string>(),
    ];

    /// <summary>So many more goals, and this will be left as well; nothing when all boosts have been earned.</summary>
    public (int Goals, string Gift)? Next()
    {
        var owned = context.DynamicData.PremiumModifiers.Modifiers.Select(boost => boost.ID).ToHashSet();
        var gifts =
            from goal in context.StaticData.GoalPrototype.List.Skip(context.DynamicData.Goal.GoalIndex).Select((row, place) => (row, place))
            from reward in goal.row.Rewards
            where reward.Type == nameof(PremiumModifierReward) && !owned.Contains($"{reward.Value}")
            let boost = context.StaticData.PremiumModifierSettings.Data[$"{reward.Value}"]
            select ((int, string)?)(goal.place + 1, Line(boost.ModifierType, boost.Multiplier));
        return gifts.FirstOrDefault();
    }

    private static string Line(EPremiumModifierType kind, float multiplier) =>
        Text($"life.stays.{Words[kind]}").Format($"{(multiplier - 1) * 100:0}%");
}
