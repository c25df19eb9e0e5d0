/*
 * Runs DataCheck on the real tables, which must give no problems, and on copies with planted
 * faults, which must each be reported. Finds builds a temporary assets folder with the changed
 * tables, and Check loads a game from a given folder and returns the finished check. Both kinds of
 * test go through Check, so they use the same loading path.
 */
namespace Tovlin.Game.Tests.Assets;

public class DataCheckTests
{
    [Fact]
    public void The_tables_have_no_faults() =>
        Findings.AssertNone(Check(new WorldOptions().AssetsFolder).Problems);

    /// <summary>
    /// DataCheck.Run stops after CheckSettings if that finds a problem. Faults of that kind
    /// therefore can't share a set with faults that only later checks find, or they would hide
    /// them.
    /// </summary>
    [Fact]
    public void The_data_check_finds_misspelt_columns_and_dangerous_settings() => Finds(
        ("Works", "\"Monthly\": 145", "\"Monthy\": 145", "Works, 1_5: Could not find member 'Monthy'"),
        ("Garage", "\"car_3\", \"WorkC", "\"car_2\", \"WorkC", "Garage, \"car_2\": 2 records have this id"),
        ("GeneralSettings", "\"Id\": \"Cashback\"", "\"Id\": \"Cashbag\"", "GeneralSettings, Cashbag: the game has no such setting"),
        ("GeneralSettings", "\"Id\": \"DayInSecond\", \"Value\": 1", "\"Id\": \"DayInSecond\", \"Value\": 0",
            "GeneralSettings, DayInSecond: a day would pass"));

    /// <summary>
    /// These faults must leave CheckSettings without problems, so that the later checks run. Each
    /// entry gives a table, a text in it, its replacement and a part of the expected report. For
    /// example, 33 businesses can be opened, so raising that goal to 34 puts it out of reach.
    /// </summary>
    [Fact]
    public void The_data_check_finds_missing_things_and_missing_steps() => Finds(
        ("Education", "\"Level\": 7,", "\"Level\": 8,", "Education, levels: must be 1, 2, 3"),
        ("Works", "{\"Type\": \"Clothes\", \"Value\": 22}", "{\"Type\": \"Clothes\", \"Value\": 99}",
            "Works, 11_7: Clothes 99 can't be had"),
        ("Works", "\"Value\": \"Gym\"", "\"Value\": \"Gim\"", "Works, 3_5: it asks for Strength, which no job before it opens"),
        ("Works", "\"work_4_2\"", "\"wrok_4_2\"", "Works, 4_2: there is no picture \"wrok/4_2\""),
        ("Houses", "\"home.7.title\"", "\"home.77.title\"", "Houses, home_7: there is no text \"home.77.title\""),
        ("Houses", "env.home_prem_1", "env.home_prem_2", "Houses, home_prem_1: the store has no product"),
        ("Joy", "{age} < 23", "{aeg} < 23", "Joy, joy: a formula can't be worked out"),
        ("Goals", "\"Type\": \"OpenBusinessTotal\", \"Value\": 33", "\"Type\": \"OpenBusinessTotal\", \"Value\": 34",
            "OpenBusinessTotal 34 can't be reached"),
        ("Goals", "\"Title\": \"goal.38.title\"", "\"Title\": \"goal.57.title\"", "Goals, goal_57: its text belongs to a goal that"),
        ("Goals", "\"CompleteEducation\", \"Value\": 4", "\"CompleteEducation\", \"Value\": 5",
            "Goals, goal_187: CompleteEducation 5 is for a later job"),
        ("Goals", "\"GoalPrize\": 25", "\"GoalPrize\": 2", "coins for something that costs 80"),
        ("DigGame", "\"Id\": \"teapot\"", "\"Id\": \"kettle\"", "DigGame, level_4: its panel shows other finds"),
        ("StoryEvents", "\"story_cake\", \"Key\": \"action_event_33", "\"story_cake\", \"Key\": \"action_event_cat",
            "StoryEvents, story_cake: the figure has no outfit"),
        ("DailyReward", "TicketReward", "TicketsReward", "there is no IReward \"TicketsReward\""),
        ("GeneralSettings", "\"BusinessUnlocked\": 8", "\"BusinessUnlocked\": 5", "BusinessUnlocked fires before its door opens"));

    /// <summary>Puts faults into copies of the tables, and expects a report of each.</summary>
    private static void Finds(params (string Table, string Text, string Fault, string Report)[] faults)
    {
        using var assets = new AssetFolder();
        var real = new WorldOptions().AssetsFolder;
        // Frees the name for the link made below, since creating a link fails where a file already
        // exists.
        File.Delete(Path.Combine(assets.Root, "theme.json"));
        // Everything but the tables is linked instead of copied. PrototypesJson must stay out,
        // because writing changed tables through a link would change the real ones.
        foreach (var entry in Directory.EnumerateFileSystemEntries(real).Where(entry => Path.GetFileName(entry) != "PrototypesJson"))
            File.CreateSymbolicLink(Path.Combine(assets.Root, Path.GetFileName(entry)), entry);
        foreach (var file in Directory.EnumerateFiles(Path.Combine(real, "PrototypesJson"), "*.json"))
        {
            var text = File.ReadAllText(file);
            // Faults for the same table are applied one after another to the same text, so a later
            // one must still find its text after the earlier replacements.
            foreach (var fault in faults.Where(fault => fault.Table == Path.GetFileNameWithoutExtension(file)))
            {
                // Fails at once if the table no longer holds the text. Replace would otherwise
                // change nothing, and the test would only show a missing report.
                Assert.Contains(fault.Text, text);
                text = text.Replace(fault.Text, fault.Fault);
            }

            assets.With($"PrototypesJson/{Path.GetFileName(file)}", text);
        }

        // The problems form one text, so an expected report may be any part of a line.
        var problems = string.Join('\n', Check(assets.Root).Problems);
        Assert.All(faults, fault => Assert.Contains(fault.Report, problems));
    }

    private static DataCheck Check(string assetsFolder)
    {
        using var game = new FrameOfGame(assetsFolder: assetsFolder);
        // The load is started without waiting, and running the world lets it finish. The assertion
        // then shows the load's exception, if there is one, before the checks touch the tables.
        var load = new StaticDataService(game.Context).Load();
        game.World.Run(2);
        Assert.True(load.IsCompletedSuccessfully, $"{load.Exception}");
        return DataCheck.Run(game.Context);
    }
}
