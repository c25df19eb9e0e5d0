namespace Tovlin.Screens.Markets;

/// <summary>Says what a belonging does for health and joy.</summary>
public static class EnvironmentBonus
{
    public static string Describe(EnvironmentPropertyPrototype item) => string.Join("  ", item.MonthlyBonus.Select(Describe));

    private static string Describe(MonthlyBonusProperty bonus) =>
        $"{bonus.Type.ToString().SpriteTag()} {(bonus.Value > 0 ? "+" : "")}{bonus.Value}{LocalizationUtils.GetLocalizedString("label_text_per_month")}";
}
