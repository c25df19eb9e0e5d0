namespace Tovlin.Features.Garages;

/// <summary>Texts about a car that both windows of the garage show.</summary>
internal static class CarTexts
{
    private const string LockedColor = "#CE383E";

    /// <summary>The price of the car, then its features, one a line.</summary>
    public static IEnumerable<string> Lines(GaragePrototype car, bool isUpgraded)
    {
        var cost = isUpgraded ? car.UpgradedCost : car.Cost;
        var lines = isUpgraded ? car.UpgradedParams : car.Params;
        return lines.Split(';').Select(Text).Prepend(cost.ToReadableString());
    }

    public static string Description(GaragePrototype car) => Text(car.Name.Replace(".title", ".desc"));

    /// <summary>Names the chapter and the job that the player needs before he can buy the car.</summary>
    public static string WhyLocked(GaragePrototype car)
    {
        var chapter = Text($"work.category.{(WorkCategory)car.WorkCategory}").ColoredTag(LockedColor);
        return Words.Text("garage.list.warning", chapter, car.WorkLevel);
    }

    private static string Text(string key) => key.Length > 0 ? LocalizationUtils.GetLocalizedString(key) : "";
}
