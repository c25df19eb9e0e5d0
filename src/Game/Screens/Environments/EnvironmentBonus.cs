namespace Tovlin.Screens.Environments;

/// <summary>Says what a belonging does for health and joy each month. It takes the place of another, so that one is told, too.</summary>
public static class EnvironmentBonus
{
    public static string Describe(EnvironmentPropertyPrototype item, EnvironmentPropertyPrototype current) =>
        string.Join("  ", ChangesBy(item, current).Select(change => $"{change.Type}".SpriteTag() + change.Words));

    /// <summary>"+5 → +6/month" for each of the two that one of these things touches.</summary>
    public static IEnumerable<(PropertyType Type, string Words)> ChangesBy(
        EnvironmentPropertyPrototype item, EnvironmentPropertyPrototype current) =>
        from type in item.MonthlyBonus.Concat(current.MonthlyBonus).Select(bonus => bonus.Type).Distinct()
        let before = In(current, type)
        let after = In(item, type)
        select (type, $"{(before == 0 || before == after ? "" : $"{before:+0;-0} → ")}{after:+0;-0;0}{Text("label_text_per_month")}");

    private static int In(EnvironmentPropertyPrototype item, PropertyType type) =>
        item.MonthlyBonus.Find(bonus => bonus.Type == type)?.Value ?? 0;
}
