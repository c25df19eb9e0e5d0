using System.Globalization;
using System.Text.RegularExpressions;
using Newtonsoft.Json;

namespace Tovlin.Simulation.Environments;

/// <summary>A row of the table of food. It holds several dishes, which the player cooks one after another.</summary>
public sealed partial class FoodEnvironmentPrototype : EnvironmentPropertyPrototype
{
    private List<FoodUpgradePrototype>? _parsed;

    public FoodEnvironmentPrototype() => Type = PropertyType.Food;

    /// <summary>
    /// The dishes as text: "title:seconds:cost; ...". If the seconds are negative, the player can skip the dish with an advert.
    /// </summary>
    public string UpgradesStr { get; set; } = "";

    /// <summary>The dishes of <see cref="UpgradesStr"/>. A row without that text may list them here instead.</summary>
    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public List<FoodUpgradePrototype> Upgrades
    {
        get => UpgradesStr.IsNullOrEmpty() ? field ??= [] : _parsed ??= [.. UpgradeFormat().Matches(UpgradesStr).Select(ReadUpgrade)];
        set;
    }

    /// <summary>How many seconds the search for this food takes.</summary>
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
    private static partial Regex UpgradeFormat();
}

/// <summary>One dish of a food. The player cooks it and then collects it.</summary>
public sealed class FoodUpgradePrototype
{
    /// <summary>The text key, and also the name of the picture.</summary>
    public string Title { get; set; } = "";

    public float Cost { get; set; }

    /// <summary>How many seconds the dish cooks.</summary>
    public int Duration { get; set; }

    public FoodUpgradeSpeedUpMode SpeedUpMode { get; set; }
}

public enum FoodUpgradeSpeedUpMode
{
    Tap = 0,
    Ad = 1,
}
