using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tovlin.App;

/// <summary>Merges the rows of the settings table into one record.</summary>
public sealed class GeneralSettingParser
{
    public void Parse(StaticData staticData, string text)
    {
        var settings = GenerateJObjectFromString(text).ToObject<GeneralSettingContainer.Static>(JsonSerializer.Create(TableJson.Settings))!;
        staticData.GeneralSettings = settings;
        staticData.Challenges.ChallengeCooldown = settings.ChallengeCooldown;
        staticData.Features = settings.FeatureSetup!;
        staticData.Cycle.DayInSeconds = settings.DayInSecond;
    }

    /// <summary>
    /// Makes one object with a member for each row. A bad row is logged and left out; so is a second row with the same name.
    /// </summary>
    public JObject GenerateJObjectFromString(string text)
    {
        var settings = new JObject();
        foreach (var entry in JArray.Parse(text.Trim()))
        {
            try
            {
                var value = Member(entry, "Value");
                settings.Add(Member(entry, "Id").ToString(), value.ToString() switch
                {
                    ['{', ..] json => JObject.Parse(json),
                    ['[', ..] json => JArray.Parse(json),
                    _ => value,
                });
            }
            catch (Exception e) when (e is JsonException or ArgumentException or FormatException)
            {
                Logger.LogException(e, $"general setting {entry.ToString(Formatting.None)}");
            }
        }

        return settings;
    }

    private static JToken Member(JToken entry, string name) =>
        (entry as JObject)?.GetValue(name, StringComparison.OrdinalIgnoreCase) ?? throw new FormatException($"\"{name}\" is missing");
}
