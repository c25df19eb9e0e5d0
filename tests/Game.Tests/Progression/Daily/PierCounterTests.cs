/*
 * Plays the slots, the money gun and the digging game through their buttons, and checks that the
 * counters of achievements, daily tasks and event tasks survive a restart. Every test reaches its
 * game from an achievement or a task, as a player would. The games share one Returner, whose Game
 * is replaced by a restart, so it is read anew through the property and not kept in a local.
 */
using Tovlin.Game.Tests.DigEvents;
using Tovlin.Game.Tests.MiniGames;

namespace Tovlin.Game.Tests.Progression.Daily;

/// <summary>Games on the pier count for tasks and achievements, which also lead the player there.</summary>
public sealed class PierCounterTests : IDisposable
{
    private readonly Returner player = new();

    public PierCounterTests() => player.Services.DailyReward.Claim();

    private WholeGame Game => player.Game;

    public void Dispose() => player.Dispose();

    [Fact]
    public void Spins_are_counted_for_the_achievement_across_a_restart()
    {
        player.Services.Currency.Add(CurrencyType.Money, 10_000, notify: true);
        Follow("slots_spin_1");
        Spin(9);
        player.Restart();
        Assert.Equal((9, false), (player.Data.Slots.TotalSpinsCount, Achievement("slots_spin_1").Ready));
        Follow("slots_spin_1");
        Spin(1);
        Assert.True(Achievement("slots_spin_1").Ready);
    }

    [Fact]
    public void Money_from_the_gun_is_counted_for_the_achievement_across_a_restart()
    {
        // The total starts a cent below 1000 and the restart proves that it is loaded. Shooting
        // alone must leave the achievement unready; the money counts once "Apply" is pressed.
        player.Data.MoneyGun.TotalEarnedMoney = 999.99;
        player.Restart();
        Follow("money_gun_1");
        Game.Shoot(5);
        Assert.False(Achievement("money_gun_1").Ready);
        Game.Press("Apply");
        Assert.True(Achievement("money_gun_1").Ready);
    }

    [Theory]
    [InlineData(22, "DigGameCount:15")]
    [InlineData(49, "DigChestCount:1")]
    public void Opened_cells_and_chests_count_for_daily_tasks_and_for_the_digging_event(int jobLevel, string dailyTask)
    {
        // The tasks are drawn while the job level is swapped, so the level decides which daily
        // task turns up. AtJob puts the old job back at once.
        player.AtJob(jobLevel, player.Services.DailyTasks.Reset);
        player.Data.DigMiniGame.IsTutorialFinished = true;
        // Leaves just the two digging kinds, so that the task button pressed below belongs to one
        // of them.
        Game.SwitchOn().Event.Tasks!.RemoveAll(task => task.ProgressManager is not (DigEventDigCount or DigEventDigChestCount));
        Game.Dive().Press("TasksButton");
        Game.Press("TaskTemplate/Button", rest: 1);
        Game.Press("DigGame");
        var level = player.Data.DigMiniGame.CurrentLevelData!;
        // Copied to a list first, so that digging can't alter what is walked through or counted
        // later.
        var holes = level.Crystals.SelectMany(crystal => crystal.Cells).ToList();
        holes.ForEach(Game.Dig);
        level.Prototype.Rewards.ForEach(_ => Game.Press("Buttons"));

        player.Restart();
        var today = player.Data.DailyTasks.List.Single(task => task.Prototype.Task == dailyTask);
        // The chest task ends at 1 and gets one chest, while the cell task counts each dug cell.
        Assert.Equal(today.Progress.End == 1 ? 1 : holes.Count, today.Progress.Current);
        Assert.Equal((holes.Count, 1), (Counted<DigEventDigCount>(), Counted<DigEventDigChestCount>()));

        int Counted<T>() => Game.Event.Tasks!.Single(task => task.ProgressManager is T).Progress.Current;
    }

    private AchievementNewDynamic Achievement(string id) => player.Data.AchievementNew.Active.Single(one => one.Prototype.ID == id);

    /// <summary>Taps the "Go" button of an achievement, which is the only one in the list.</summary>
    private void Follow(string id)
    {
        player.Data.AchievementNew.Active = [Achievement(id)];
        player.Tap("AchievementNew");
        Game.Press("CollectButton", rest: 2);
        Assert.False(player.Services.AchievementNewWindow.IsViewActive);
    }

    private void Spin(int times)
    {
        for (var i = 0; i < times; i++)
        {
            // Set again before each spin, so that no roll depends on chance.
            player.Data.Slots.ForceRollID = "nothing";
            Game.Press("SpinButton", rest: 0);
            player.World.Run(5, 0.1);
        }
    }
}
