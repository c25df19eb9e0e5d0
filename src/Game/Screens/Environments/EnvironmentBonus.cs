namespace Tovlin.Screens.Environments;

/// <summary>Says what a belonging does for health and joy.</summary>
public static class EnvironmentBonus
{
    public static string Describe(EnvironmentPropertyPrototype item) => Join(item, Text("label_text_per_month"));

    /// <summary>For places that say "every month" already.</summary>
    public static string DescribeShort(EnvironmentPropertyPrototype item) => Join(item, "");

    private static string Join(EnvironmentPropertyPrototype item, string ending) => string.Join(
        "  ", item.MonthlyBonus.Select(
            bonus => $"{bonus.Type.ToString().SpriteTag()}{(bonus.Value > 0 ? "+" : "")}{bonus.Value}{ending}"));
}
