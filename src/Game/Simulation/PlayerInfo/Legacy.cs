namespace Tovlin.Simulation.PlayerInfo;

/// <summary>What one life leaves to the next, in words.</summary>
public sealed class Legacy(Context context)
{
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

    private static string Line(EPremiumModifierType kind, float multiplier) =>
        Text($"life.stays.{Words[kind]}").Format($"{(multiplier - 1) * 100:0}%");
}
