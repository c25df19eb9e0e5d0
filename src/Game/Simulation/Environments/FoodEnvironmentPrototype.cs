using System.Globalization;
using System.Text.RegularExpressions;
using Newtonsoft.Json;

namespace Tovlin.Simulation.Environments;

public sealed partial class FoodEnvironmentPrototype : EnvironmentPropertyPrototype
{
    private List<FoodUpgradePrototype>? _written;

    public FoodEnvironmentPrototype() => Type = PropertyType.Food;

    /// <summary>The dishes as the table writes them: "title:seconds:cost; ...". Negative seconds are skipped by an advert.</summary>
    public string UpgradesStr { get; set; } = "";

    /// <summary>Those of the text; a row without one may list them instead.</summary>
    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public List<FoodUpgradePrototype> Upgrades
    {
        get => UpgradesStr.IsNullOrEmpty() ? field ??= [] : _written ??= [.. Dishes().Matches(UpgradesStr).Select(ReadUpgrade)];
        set;
    }

    /// <summary>How many seconds it takes to find this food.</summary>
    public int SearchDuration { get; set; } = 60;

    private static FoodUpgradePrototype ReadUpgrade(Match match)
    {
        int.TryParse(match.Groups["duration"].Value, NumberStyles.Integer, CultureInfo.InvariantCulture, out var duration);
        return new()
        {
            Title = match.Groups["title"].Value.Trim('"'),
            Duration = Math.Abs(Math.Max(duration, -int.MaxValue)),
            SpeedUpMode = duration < 0 ? FoodUpgradeSpeedUpMode.Ad : FoodUpgradeSpeedUpMode.Tap,
            Cost = TableCells.Number(match.Groups["cost"].Value),
        };
    }

    [GeneratedRegex("(?<title>[^:]+):(?<duration>[^:]+):(?<cost>[^;]+);?")]
    private static partial Regex Dishes();
}

/// <summary>One dish of a food.</summary>
public sealed class FoodUpgradePrototype
{
    /// <summary>Text key and picture at once.</summary>
    public string Title { get; set; } = "";

    public float Cost { get; set; }

    /// <summary>Seconds of cooking.</summary>
    public int Duration { get; set; }

    public FoodUpgradeSpeedUpMode SpeedUpMode { get; set; }
}

public enum FoodUpgradeSpeedUpMode
{
    Tap = 0,
    Ad = 1,
}
