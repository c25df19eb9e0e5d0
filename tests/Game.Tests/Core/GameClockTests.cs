/*
 * Plays a whole game on a clock that is set by hand, shifts the time or the zone, and compares the
 * waits that are left with the usual ones. Begin opens a game with everything unlocked, BeginAll
 * starts the waits, and Measure reads them after the change. The change happens either in the
 * running game or between closing and opening it. All games of a test share the folder and the
 * clock, which is how a reopened game finds the save of the one before.
 */
using Newtonsoft.Json.Linq;

namespace Tovlin.Game.Tests.Core;

/// <summary>Checks how long the game's waits take when the device's clock changes, by itself or by hand.</summary>
public sealed class GameClockTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("tovlin-clock-").FullName;
    private readonly ManualDeviceClock clock = new(new(2026, 1, 5, 20, 0, 0));
    /// <summary>
    /// Reopen puts a new game here, so code that runs after it must read the field again and not
    /// keep the old object.
    /// </summary>
    private WholeGame game = null!;

    public void Dispose()
    {
        game.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>Changes of the clock, whether the game is closed meanwhile, and the minutes that are left to midnight afterwards.</summary>
    public static TheoryData<string, bool, int> Changes()
    {
        var changes = new TheoryData<string, bool, int>();
        foreach (var isClosed in (bool[])[false, true])
        {
            // The clock starts at 20:00, about four hours before midnight. An hour back adds its
            // 60 minutes to the 241, and nine hours east lead to 05:00 of the next day, so nothing
            // is left.
            changes.Add("nothing", isClosed, 241);
            changes.Add("an hour back", isClosed, 301);
            changes.Add("a day back", isClosed, 1700);
            changes.Add("a journey west", isClosed, 800);
            changes.Add("a journey east", isClosed, 0);
            changes.Add("a year ahead and back", isClosed, 241);
            changes.Add("1970 and back", isClosed, 0);
            changes.Add("1970, a guess and back", isClosed, 0);
        }

        return changes;
    }

    [Theory]
    [MemberData(nameof(Changes))]
    public void After_a_change_of_the_clock_only_waits_for_midnight_change(string change, bool isClosed, int minutesToMidnight)
    {
        // An open game gets 2 seconds after the change to notice it. Reopen runs the same 2
        // seconds at its end, so one set of expected values fits both.
        ChangeClock(change, isClosed ? Reopen : act =>
        {
            act();
            game.World.Run(2);
        });
        Assert.Equal(Waits.Usual(minutesToMidnight), game.Measure());
    }

    /// <summary>Older builds saved no entry for the clock, and kept all waits in the player's own time.</summary>
    [Theory]
    [InlineData(null, 9, 9)]
    [InlineData(null, -9, -9)]
    [InlineData(null, 0, -9)]
    [InlineData("7", 9, 9)]
    [InlineData("{}", 9, 9)]
    [InlineData("""{"Utc": "9999-12-31T23:59:59", "Device": "2026-01-05T20:00:00", "Zone": "00:00:00"}""", 9, 9)]
    [InlineData("""{"Utc": "1026-01-05T20:00:00", "Device": "2026-01-05T20:00:00", "Zone": "00:00:00"}""", 9, 9)]
    public void Waits_of_a_life_without_a_valid_clock_entry_keep_their_length(string? entry, int zoneBefore, int zoneAfter)
    {
        clock.Zone = Zone(zoneBefore);
        Begin();
        game.BeginAll();
        Reopen(() =>
        {
            // Set only after the game has ended, so that its last save can't write over the entry,
            // and before the next game reads it.
            SetEntry(entry);
            clock.Zone = Zone(zoneAfter);
        });
        // The lines about midnight follow the player's zone and may change, so they are left out
        // on both sides.
        Assert.Equal(Waits.Usual(241).Where(IsNoMidnight), game.Measure().Where(IsNoMidnight));
    }

    [Theory]
    [InlineData(8, -9)]
    [InlineData(0.2, 9)]
    [InlineData(8, 0)]
    public void An_absence_is_measured_correctly_across_time_zones(double hours, int zone)
    {
        Begin();
        // The absence has to be measured in UTC. By local time, 8 hours with a move of nine hours
        // west would come out as minus one hour.
        Reopen(() => (clock.UtcNow, clock.Zone) = (clock.UtcNow.AddHours(hours), Zone(zone)));
        Assert.Equal(hours, game.Context.DynamicData.Lifecycle.RealOfflineInterval.TotalHours, 0.01);
    }

    /// <summary>
    /// A zone with a fixed offset and no daylight saving, so the date of the test has no influence.
    /// </summary>
    private static TimeZoneInfo Zone(int hours) => TimeZoneInfo.CreateCustomTimeZone($"{hours}", TimeSpan.FromHours(hours), null, null);

    private static bool IsNoMidnight(string line) =>
        !line.StartsWith("new", StringComparison.Ordinal) && !line.StartsWith("rest", StringComparison.Ordinal);

    private void Begin()
    {
        game = new WholeGame(folder, clock).UntilReady();
        // Finds the static fields by the end of their names, so a new trigger named like that is
        // unlocked here without a change to the test.
        var doors = typeof(GameTriggers).GetFields().Where(field => field.Name.EndsWith("Unlocked", StringComparison.Ordinal));
        game.At("4_5", [.. doors.Select(field => (GameTriggerType)field.GetValue(null)!)]);
        game.Context.DynamicData.Currency.Money.Set(1e9);
        game.Api.ChangeDaySpan(1e6f);
    }

    /// <summary>Closes the game, lets something happen, and opens the game again.</summary>
    private void Reopen(Action meanwhile)
    {
        // The order matters: the state is saved and the game is ended before the change, so no
        // game is running during it, and the new one starts from the files.
        game.Api.HardSave();
        game.World.Life.Quit();
        game.End();
        meanwhile();
        game = new WholeGame(folder, clock).UntilReady();
        game.Api.ChangeDaySpan(1e6f);
        game.World.Run(2);
    }

    /// <summary>Begins all waits, and changes the clock after that. Only a year ahead passes before the waits begin.</summary>
    private void ChangeClock(string change, Action<Action> during)
    {
        // The waits must begin in the wrong year already. Going back then may not lengthen them by
        // a year, so the 241 minutes stay.
        if (change == "a year ahead and back")
            clock.UtcNow = clock.UtcNow.AddYears(1);
        Begin();
        game.BeginAll();
        switch (change)
        {
            case "an hour back":
                during(() => clock.UtcNow = clock.UtcNow.AddHours(-1));
                break;
            case "a day back":
                during(() => clock.UtcNow = clock.UtcNow.AddDays(-1));
                break;
            case "a journey west":
                during(() => clock.Zone = Zone(-9));
                break;
            case "a journey east":
                during(() => clock.Zone = Zone(9));
                break;
            case "a year ahead and back":
                during(() => clock.UtcNow = clock.UtcNow.AddYears(-1));
                break;
            case "1970 and back" or "1970, a guess and back":
                // Kept before the first jump, because the later steps return to this time and not
                // to one counted from 1970.
                var before = clock.UtcNow;
                during(() => clock.UtcNow = DateTime.UnixEpoch);
                // A jump to the distant past must not finish any wait.
                Assert.Empty(game.WhatIsOver());
                // The guess is a second wrong time, 30 days early, which the game sees before the
                // right one returns.
                if (change.Contains("guess"))
                    during(() => clock.UtcNow = before.AddDays(-30));
                during(() => clock.UtcNow = before.AddSeconds(20));
                break;
            default:
                during(() => { });
                break;
        }
    }

    /// <summary>Replaces the clock's entry in the saved file. Null removes it.</summary>
    private void SetEntry(string? entry)
    {
        var file = Path.Combine(folder, "preferences.json");
        var preferences = JObject.Parse(File.ReadAllText(file));
        // Fails if the entry wasn't there. Otherwise a renamed key would let the cases pass
        // without touching the clock's entry.
        Assert.True(preferences.Remove("game_clock"));
        if (entry is not null)
            preferences["game_clock"] = entry;
        File.WriteAllText(file, preferences.ToString());
    }
}
