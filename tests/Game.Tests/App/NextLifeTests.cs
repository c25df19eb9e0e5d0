/*
 * Plays a whole game until a character dies, and compares the life that follows with the one a
 * restarted game begins from the same save. TakeJobsUpTo leaves much unfinished business behind,
 * End brings about the death, and DescribeNewLife writes the state of the new life as lines of
 * text. The first game saves at the moment the new life begins, and the second starts from a copy
 * of that save with a matching clock. Lines that only one of the two has are findings unless
 * Reasons explains them. Two further tests follow the figure of the character and the reward for a
 * rating across lives.
 */
using R3;
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.App;

/// <summary>
/// Checks that a next life begins just as it does after a restart, with nothing left over from the life before.
/// </summary>
public sealed class NextLifeTests : IDisposable
{
    /// <summary>How long a new life is watched. The last window that a job opens by itself comes after three minutes.</summary>
    private const double WatchedMinutes = 3.5;

    /// <summary>Values that may differ between a next life and a restart, and why.</summary>
    private static readonly Dictionary<string, string> Reasons = new()
    {
        ["Cycle.DayGoneFromStart"] = "counts the days of this sitting",
        ["Lifecycle."] = "tells how long this sitting lasts",
        ["Statistic.PlayerStatistics.LastActiveTime"] = "is the time of the last save",
        ["Modifiers.Timestamp"] = "is the time of the last save",
        ["TimeManagement.AvailableTime"] = "is calculated anew every second",
        ["MegaBonus."] = "belongs to a feature that is switched off",
        ["Ad.AdsDisabled"] = "is decided a moment later",
        ["Cycle.Work"] = "is decided a moment later",
        ["TimedModifiersPanel"] = "waits in whole seconds while a window holds the calendar, and these begin elsewhere",
        ["TutorialComponentRunner"] = "is made a moment later",
        ["HouseRents.ftue_1"] = "are homes of the first-time tutorial, which can't be bought or let",
        ["AchievementNew.Active[26].Ready"] = "counts the deposits of all lives, and looks at them again when one is claimed",
        ["Health.AdditionalBonus.Relations"] = "is 0 in both, but only one of them stores it",
    };

    /// <summary>
    /// The first game goes on saving here while its new life is watched.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("tovlin-").FullName;
    /// <summary>
    /// Holds the save as it was when the next life began, so that later saves of the first game
    /// can't reach the restarted one.
    /// </summary>
    private readonly string copy = Directory.CreateTempSubdirectory("tovlin-").FullName;

    public void Dispose()
    {
        Directory.Delete(folder, recursive: true);
        Directory.Delete(copy, recursive: true);
    }

    [Theory]
    [InlineData(2, DeathType.Age)]
    [InlineData(2, DeathType.Manual)]
    [InlineData(5, DeathType.Age)]
    [InlineData(5, DeathType.Manual)]
    [InlineData(12, DeathType.Age)]
    [InlineData(12, DeathType.Manual)]
    [InlineData(25, DeathType.Age)]
    [InlineData(25, DeathType.Manual)]
    [InlineData(45, DeathType.Age)]
    [InlineData(45, DeathType.Manual)]
    [InlineData(60, DeathType.Manual)]
    public void A_next_life_begins_just_as_after_a_restart(int job, DeathType end)
    {
        // Both are set from inside the first game but used after it has been disposed, so they are
        // declared outside its block.
        List<string> next;
        var begin = default(DateTime);
        using (var game = new WholeGame(folder))
        {
            var first = game.Clock.UtcNow;
            game.UntilReady();
            // The time from launch to readiness is taken off the start of the restarted game
            // below. If it is 4 seconds and the new life begins at 12:00:00, the restart launches
            // at 11:59:56, and its life also begins at about 12:00:00. Otherwise values that
            // depend on the time would differ.
            var startTakes = game.Clock.UtcNow - first;
            TakeJobsUpTo(game, job);
            game.Context.DynamicData.PlayerInfo.Age = 67;
            next = DescribeNewLife(game, () => End(game, end), () =>
            {
                Save(game);
                begin = game.Clock.UtcNow - startTakes;
            });
            // Proves that the intended death took place, exactly once, at the age set above and
            // with the job of this case. Without it, the comparison could pass on a life that
            // ended in another way.
            Assert.Single(game.Lines, line => line.Text.StartsWith("event: Death ", StringComparison.Ordinal)
                && line.Text.Contains($" age=67 jobLevel={job} ", StringComparison.Ordinal));
            game.End();
        }

        using var restarted = new WholeGame(copy, new(begin));
        // A restarted game begins its life by itself, so there is nothing to bring about and
        // nothing to save.
        var usual = DescribeNewLife(restarted, () => { }, () => { });
        // Except compares sets, so the order of the lines and repeated lines play no part. A value
        // that differs shows up twice, once for each game.
        var differences = next.Except(usual).Select(line => $"next life: {line}")
            .Concat(usual.Except(next).Select(line => $"restart:   {line}"));
        // A reason covers each line that contains its key anywhere, so a short key such as
        // "Ad.AdsDisabled" also excuses longer paths around it.
        Findings.AssertNone(differences.Where(line => !Reasons.Keys.Any(line.Contains)));
        restarted.End();
    }

    /// <summary>
    /// The first game passes through two lives, and the second loads the same folder. At 39 the
    /// hair has a grey variant, but the figure must still be the blond one of the second life.
    /// </summary>
    [Fact]
    public void Each_life_has_another_figure_which_stays_the_same_after_a_restart()
    {
        var people = new List<string>();
        using (var game = new WholeGame(folder).UntilReady())
        {
            people.Add(Person(game));
            End(game, DeathType.Manual);
            game.World.WaitFor(() => game.Context.DynamicData.GameApi.IsGameCycleActive, 20, "the next life");
            people.Add(Person(game));
            game.Context.DynamicData.PlayerInfo.Age = 39;
            // The age is set directly in the data, so the year is updated by hand before the save.
            game.Context.Services.PlayerInfo.UpdateYear();
            game.Api.HardSave();
            game.End();
        }

        using var again = new WholeGame(folder).UntilReady();
        people.Add(Person(again));
        Assert.Equal(["hero", "hero.blond", "hero.blond-first-grey"], people);
        again.End();

        static string Person(WholeGame game)
        {
            // The figure is read a second later, so that the main screen has had time to show it.
            game.World.Run(1);
            return game.Context.DynamicData.MainScreen.View!.MainSceneContent.Clothes.Animation.Skeleton.Source;
        }
    }

    /// <summary>
    /// Rates the game in the old life and then goes through two deaths. After 40 seconds the reward
    /// already waits in the queue, and after 2 seconds it doesn't; either way it must come in the
    /// next life only.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_reward_for_a_rating_that_the_old_life_did_not_get_comes_once_in_the_next(bool areDue)
    {
        using var game = new WholeGame().UntilReady();
        var services = game.Context.Services;
        services.RateUs.Rate(positive: true);
        services.WorkScreen.Show();
        game.World.Run(areDue ? 40 : 2);
        Assert.Equal(areDue, game.Api.Executor.Any());

        // The first pass expects the dialog, accepts it and finds more than 2000 money. The second
        // expects no dialog and no such sum, while the rating itself is still remembered.
        for (var thanks = 1; thanks >= 0; thanks--)
        {
            game.Api.Session.LoadingAfterDeath().Forget();
            game.World.Run(50);
            Assert.True(game.Context.DynamicData.RateUs.HasBeenRated);
            Assert.Equal(thanks == 1, services.ConfirmDialog.IsViewActive);
            if (thanks == 1)
                game.TapWords(LocalizationUtils.GetLocalizedString("ui.button.accept"));
            game.World.Run(5);
            Assert.Equal(thanks == 1, game.Context.DynamicData.Currency.Money.Value > 2000);
        }
    }

    /// <summary>Takes every job up to a level, and leaves as many windows, questions and tasks open as possible.</summary>
    private static void TakeJobsUpTo(WholeGame game, int job)
    {
        // Jobs are set one by one in the order of the table, from level 3 on. For job 2 the loop
        // takes none, and the death line in the test confirms that level 2 was reached all the
        // same.
        var (services, tables, data) = (game.Context.Services, game.Context.StaticData, game.Context.DynamicData);
        foreach (var work in tables.Work.Repository.List.Where(work => work.Level > 2 && work.Level <= job))
            services.Work.SetWork(work.ID);
        if (job >= 25)
            game.GetTheRest();

        // Sticker packs stay in the next life, and one that waits to be opened would hold up all other windows.
        data.StickerPacks.ToOpen.Clear();
        game.World.Run(3);

        // The deposit is made and claimed at once, which leaves traces of the bank in the old
        // life.
        var deposit = data.Bank.Deposits[0];
        services.Bank.SetDeposit(deposit, 1, 0);
        services.Bank.ClaimDepositReward(deposit);
        services.RateUs.Rate(positive: true);
        (data.Warnings.NeedShowAgeDeathSoon, data.Warnings.AgeDeathSoonShowed, data.Warnings.NeedCheckSoonBankrupt) = (true, true, true);

        game.Api.Story.PushToQueue(tables.StoryEventPrototype.List[^1].ID);
        game.Api.BattlePass.Show();
        services.EducationScreen.Show("");
        game.Api.Executor.AddToQueue(() => game.Api.Story.TryShow());
        game.World.Run(2);
        services.WorkScreen.Show();
        game.World.Run(1);
        // The last home and the last means of transport are handed over as bought packs, after the
        // work screen has opened, so these gifts are still fresh when the life ends.
        foreach (var type in new[] { PropertyType.Home, PropertyType.Transport })
            game.Api.OnBoughtStarterPack([new() { PropertyType = type, Id = data.Environment[type].All[^1].ID }]);
    }

    /// <summary>
    /// Ends the life through the windows a player would use. A manual death starts in the settings;
    /// a death of age needs the calendar to reach the day of death and the offer of reanimation to
    /// be declined. Both then go through the same two buttons.
    /// </summary>
    private static void End(WholeGame game, DeathType end)
    {
        if (end == DeathType.Manual)
        {
            game.Context.Services.SettingsWindow.Show();
            Press("Start a new life");
        }
        else
        {
            // The calendar only runs while the main screen is open.
            game.Context.Services.StickerPackWindow.ForceHide();
            var player = new NewPlayer(game);
            // Waits until the main screen is free and the queue is empty, since open windows hold
            // the calendar and the day of death would not come.
            player.IdleUntil(() => game.Api.Ui.IsMainScreen && !game.Api.Executor.Any(), 5, "way home");
            // One day ahead, so the calendar still has to pass the date by itself and the usual
            // course of a death is tried.
            game.Context.DynamicData.PlayerInfo.AgeDeathTime = game.Context.DynamicData.Cycle.CurrentDate.AddDays(1);
            player.IdleUntil(() => game.Context.Services.ReanimationDialog.IsViewActive, 5, "last question");
            Press("Let go");
        }

        Press("Yes");
        Press("The next one");

        // Presses a button directly, so that it works even if another window covers it.
        void Press(string words)
        {
            // Waits up to 20 seconds for the button, gives its window one more second, and looks
            // it up again, since the window may have been rebuilt meanwhile.
            game.World.WaitFor(() => Find() is not null, 20, words);
            game.World.Run(1);
            Find()!.Button.Press();

            // Part of the label is enough, but upper and lower case count. Buttons without a label
            // are passed over.
            UIButton? Find() => game.World.Registry.FindAll<UIButton>()
                .Find(button => button.Label?.Text.Contains(words, StringComparison.Ordinal) == true);
        }
    }

    /// <summary>Returns the whole state of the game when a life begins, and the windows that open by themselves afterwards.</summary>
    private static List<string> DescribeNewLife(WholeGame game, Action bringAbout, Action onBegin)
    {
        List<string> lines = [];
        // The handler below can only be added once the context and its services exist, and this
        // must happen before the life begins.
        game.World.WaitFor(() => ApplicationRoot.Context?.Services?.DigEvent is not null, 20, "the services");
        game.Context.Events.SaveLoad.OnGameStart += () =>
        {
            // The state is written down before onBegin runs, so that the save made there can't
            // change what is compared. The queue of windows is one of the lines.
            lines.AddRange(KnownState.Lines(game.Context).Concat(KnownState.Scene(game.World)).Append($"{game.Api.Executor}"));
            // Windows that open from now on add their own lines, which have no time in them: only
            // which windows open is compared, not when.
            game.Context.DynamicData.UI.OpenedViewStream.Subscribe(view => lines.Add($"later {view} opens"));
            onBegin();
        };
        bringAbout();
        // The line of the queue is added in any case, so a list that isn't empty means that the
        // life has begun.
        game.World.WaitFor(() => lines.Count > 0, 60, "beginning");
        // 3.5 minutes make 210 seconds of game time, in which the subscription above goes on
        // collecting.
        game.World.Run(WatchedMinutes * 60);
        return lines;
    }

    /// <summary>
    /// Flushes the preferences before copying, so that the files on disk hold the save just made.
    /// File.Copy refuses to overwrite, so this can run only once for each test.
    /// </summary>
    private void Save(WholeGame game)
    {
        game.Api.HardSave();
        game.World.Preferences.Flush();
        foreach (var file in Directory.GetFiles(folder, "*.json"))
            File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
    }
}
