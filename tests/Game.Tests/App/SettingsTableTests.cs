/*
 * Checks how rows of settings are read into GeneralSettings, and how the levels in FeatureSetup
 * open doors. The parser gets its rows as JSON text and writes into the tables of a small game,
 * whose log shows how many rows it complained about.
 */
using Newtonsoft.Json.Linq;
using R3;

namespace Tovlin.Game.Tests.App;

public sealed class SettingsTableTests : IDisposable
{
    private readonly FrameOfGame game = new();

    private StaticData Tables => game.Context.StaticData;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Ids match in any case, and objects or lists may come as JSON or as text that holds JSON. Of
    /// two rows with the same Id the first counts, so MaxAge stays 80 with one complaint. Rows
    /// without a value, without an Id or with broken text give three complaints, and the 70 after
    /// them still applies. An unknown Id is passed over silently.
    /// </summary>
    [Theory]
    [InlineData("", "ReloadInterstitialInterval", "120")]
    [InlineData("""{"Id": "StartAge", "Value": "18"}""", "StartAge", "18")]
    [InlineData("""{"Id": "startmoney", "Value": 5}""", "StartMoney", "5")]
    [InlineData("""{"Id": "Cashback", "Value": "{\"Rate\": 0.1}"}""", "Cashback.Rate", "0.1")]
    [InlineData("""{"Id": "Cashback", "Value": {"Rate": 0.1}}""", "Cashback.Rate", "0.1")]
    [InlineData("""{"Id": "CardDropLogic", "Value": "[3, 1]"}""", "CardDropLogic[1]", "1")]
    [InlineData("""{"Id": "MaxAge", "Value": 80}, {"Id": "MaxAge", "Value": 90}""", "MaxAge", "80", 1)]
    [InlineData("""{"Id": "MaxAge"}, {"Value": 1}, {"Id": "Name", "Value": "{ Felix"}, {"Id": "MaxAge", "Value": 70}""", "MaxAge", "70", 3)]
    [InlineData("""{"Id": "ThisIsNone", "Value": 1}""", "MaxAge", "0")]
    public void A_bad_row_of_the_settings_does_not_affect_the_others(string rows, string setting, string expected, int complaints = 0)
    {
        new GeneralSettingParser().Parse(Tables, $" [{rows}] ");
        Assert.Equal(expected, JObject.FromObject(Tables.GeneralSettings).SelectToken(setting)!.ToString());
        Assert.Equal(complaints, game.Lines.Count(line => line.Level == LogLevel.Exception));
    }

    /// <summary>
    /// Unlike a bad row, a value of the wrong type makes the whole parse throw, and the old
    /// settings object stays in place.
    /// </summary>
    [Fact]
    public void A_word_instead_of_a_number_leaves_all_settings_unchanged()
    {
        var before = Tables.GeneralSettings;
        Assert.ThrowsAny<Exception>(() => new GeneralSettingParser().Parse(Tables, """[{"Id": "StartAge", "Value": "young"}]"""));
        Assert.Same(before, Tables.GeneralSettings);
    }

    /// <summary>
    /// The door needs level 5, so level 4 opens nothing. The level is set directly in the data,
    /// without the events of a new job.
    /// </summary>
    [Theory]
    [InlineData(4, 0)]
    [InlineData(5, 1)]
    public void A_door_whose_trigger_was_missed_opens_once_when_its_job_is_reached(int level, int expected)
    {
        var opened = 0;
        new GeneralSettingParser().Parse(Tables, """[{"Id": "FeatureSetup", "Value": {"Features": {"SomeDoor": 5}}}]""");
        game.Context.Events.GameTrigger.OnActivate.Subscribe(door => opened += door == "SomeDoor" ? 1 : 0);
        game.Context.DynamicData.Work.Level = level;
        var doors = new FeatureService(game.Context, game.Api, game.Context.Services.Trigger);
        doors.CheckFeaturesToUnlock();
        // The second call must not open the door again, so the expected count stays 1.
        doors.CheckFeaturesToUnlock();
        Assert.Equal(expected, opened);
    }
}
