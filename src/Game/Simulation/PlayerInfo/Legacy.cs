namespace Tovlin.Simulation.PlayerInfo;

/// <summary>Describes what the next hero will get from this life.</summary>
public sealed class Legacy(Context context)
{
    /// <summary>The ending of the text keys for each kind of boost.</summary>
    private static readonly Dictionary<EPremiumModifierType, string> KeyEndings = new()
    {
        [EPremiumModifierType.JobMultiplier] = "salary",
        [EPremiumModifierType.EducationSpeedMultiplier] = "courses",
        [EPremiumModifierType.OfflineIncomeMultiplier] = "away",
    };

    /// <summary>The boosts and cards that stay, as one text. If there are none, the text names what every hero leaves.</summary>
    public string InWords => Lines() is { Count: > 0 } lines ? string.Join(" · ", lines) : Text("life.stays.cat");

    private IEnumerable<EPremiumModifierType> Boosts =>
        KeyEndings.Keys.Where(kind => context.DynamicData.PremiumModifiers.GetMultiplier(kind) > 1);

    private int Cards => context.DynamicData.Collection.Cards.Values.Count(card => card.IsOwned);

    private List<string> Lines() =>
    [
        .. Boosts.Select(kind => Line(kind, context.DynamicData.PremiumModifiers.GetMultiplier(kind))),
        .. Cards > 0 ? [Text("life.stays.cards", Cards)] : Array.Empty<string>(),
    ];

    private static string Line(EPremiumModifierType kind, float multiplier) =>
        Text($"life.stays.{KeyEndings[kind]}").Format($"{(multiplier - 1) * 100:0}%");
}
