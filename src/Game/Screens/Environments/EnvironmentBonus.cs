namespace Tovlin.Screens.Environments;

/// <summary>Describes how a thing changes health and joy each month, compared with the one that it would replace.</summary>
public static class EnvironmentBonus
{
    public static string Describe(EnvironmentPropertyPrototype item, EnvironmentPropertyPrototype current) =>
        string.Join("  ", ChangesBy(item, current).Select(change => $"{change.Type}".SpriteTag() + change.Words));

    /// <summary>Returns a text like "+5 → +6/month" for health and for joy, if one of the two things changes it.</summary>
    public static IEnumerable<(PropertyType Type, string Words)> ChangesBy(
        EnvironmentPropertyPrototype item, EnvironmentPropertyPrototype current) =>
        from type in item.MonthlyBonus.Concat(current.MonthlyBonus).Select(bonus => bonus.Type).Distinct()
        let before = BonusOf(current, type)
        let after = BonusOf(item, type)
        select (type, $"{(before == 0 || before == after ? "" : $"{before:+0;-0} → ")}{after:+0;-0;0}{Text("label_text_per_month")}");

    private static int BonusOf(EnvironmentPropertyPrototype item, PropertyType type) =>
        item.MonthlyBonus.Find(bonus => bonus.Type == type)?.Value ?? 0;
}
