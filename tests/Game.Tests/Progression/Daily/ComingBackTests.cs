/*
 * Checks that what a player earns by coming back, such as daily gifts, tasks, achievements and
 * challenges, is paid once and outlasts restarts, deaths and a changed clock. All tests act
 * through one Returner, which can restart its game a number of hours later or earlier. Most of
 * them claim the daily reward through its service first, so that it is settled before their own
 * subject begins. Some steps are real taps, others push an event or set a value directly to reach
 * a state that would take long to play.
 */
using R3;
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Progression.Daily;

/// <summary>The device's clock moves on, and the player comes back.</summary>
public sealed class ComingBackTests : IDisposable
{
    /// <summary>
    /// The Returner stays the same while a restart changes the game behind it. Data and services
    /// have to be fetched through it again after each restart.
    /// </summary>
    private readonly Returner player = new();

    private DailyRewardDynamicContainer Gift => player.Data.DailyReward;

    private DailyTasksContainer.Dynamic Tasks => player.Data.DailyTasks;

    /// <summary>
    /// Gives the present balance each time, so a test copies it into a local before the step that
    /// it measures.
    /// </summary>
    private double Tickets => player.Data.Currency.Of(CurrencyType.Ticket)!.Value;

    public void Dispose() => player.Dispose();

    [Fact]
    public void The_daily_rewards_of_a_week_survive_restarts_a_missed_day_and_a_death()
    {
        for (var day = 1; day <= 7; day++)
        {
            var tickets = Tickets;
            player.Tap("DailyRewardWindowView/ClaimButton");
            // Taps the same spot a second time. A reward given twice would show in the ticket
            // count below.
            player.World.TapAt(player.Open<DailyRewardWindowView>().ClaimButton.Placement.CanvasPosition);
            player.Tap("DailyRewardWindowView/CloseButton");
            player.Game.Api.HardSave();
            // The index counts the days within a week and the cycle counts full weeks: day 3 gives
            // 3 and 0, day 7 gives 0 and 1.
            Assert.Equal((day % 7, day / 7, false), (Gift.RewardIndex, Gift.Cicle, Gift.CanClaim));
            Assert.Equal(day is 3 or 6 ? 2 : 0, Tickets - tickets);
            // The life ends after the claim of day 4, and the next claim must still lead to index
            // 5.
            if (day == 4)
                DieAndBeginAgain();
            // The 48 hours after day 2 leave out a day. The next claim must give index 3 all the
            // same, so a gap doesn't start the week again.
            if (day < 7)
                player.Restart(hoursLater: day == 2 ? 48 : 24);
        }

        // Six minutes after the last claim nothing may be due, even though a new week has begun.
        player.Restart(hoursLater: 0.1);
        Assert.False(Gift.CanClaim);
    }

    [Fact]
    public void The_daily_reward_opens_even_if_the_player_reads_the_welcome_for_a_long_time()
    {
        player.Tap("DailyRewardWindowView/ClaimButton");
        player.Tap("DailyRewardWindowView/CloseButton");
        // The job gives the player something to earn while away, so the welcome with the offline
        // income opens on return.
        player.Services.Work.SetWorkRaw(player.Data.Work.AllByLevel[1].ID);
        player.Leave(hoursLater: 30);
        // The welcome stays open for ten seconds before it is answered. The gift must wait behind
        // it and still open afterwards.
        player.World.Run(10);
        player.Tap("OfflineIncomeDialogView/ClaimButton");
        player.Tap("DailyRewardWindowView/ClaimButton");
        Assert.Equal(2, Gift.RewardIndex);
    }

    [Fact]
    public void Daily_tasks_pay_each_milestone_once_and_are_replaced_at_midnight()
    {
        // Lets the twelve months of the first task pass. The second task is counted directly below.
        for (var step = 0; step < 2000 && !player.Services.DailyTasks.AnyTaskReadyTasks(); step++)
        {
            // Moves the gift out of the way in each step, or it could become due while the months
            // pass. The loop ends after 2000 steps, and if no task is ready by then, the check of
            // the alert fails.
            Gift.CanClaim = false;
            Gift.NextClaim = Time.LocalNow.AddDays(1);
            player.World.Step(0.5);
        }

        Assert.True(player.Data.MainScreen.DailyTasksAlert!.Object.IsActive);
        Tasks.List[1].ProgressManager!.Update(2);
        player.Restart();
        // Read after a restart, so finished and untouched progress must both come back from the
        // save.
        Assert.Equal(["12/12", "2/2", "0/1"], Tasks.List.Take(3).Select(task => task.Progress.ProgressString));

        var tickets = Tickets;
        player.Tap("DailyTasksButton");
        foreach (var row in player.World.Registry.FindAll<DailyTaskView>().Where(row => row.Progress.Value >= 1))
            player.World.Tap(row.Button.Object);
        // The player leaves while the points still fly to their place.
        player.Restart();
        // Two claimed tasks make 40 points and one ticket. They must be booked at the tap and not
        // when the animation ends, because the player has left before that.
        Assert.Equal((40, tickets + 1, false), (Tasks.Score, Tickets, player.Services.DailyTasks.AnyTaskReadyTasks()));

        // Tries both sides of the reset: a minute before it the points stay, a minute after it
        // they are gone.
        player.Game.Clock.UtcNow = Tasks.ResetTime.AddMinutes(-1);
        player.Services.DailyTasks.CheckTimeAndReset();
        Assert.Equal(40, Tasks.Score);
        player.Game.Clock.UtcNow = Tasks.ResetTime.AddMinutes(1);
        // CheckTimeAndReset isn't called again here, so the reset has to come about on the way to
        // the open window. The first task must then be one for the new job level.
        player.AtJob(30, player.Game.Api.DailyTasks.Show);
        Assert.Equal((0, "task_27_1"), (Tasks.Score, Tasks.List[0].Prototype.ID));
    }

    [Fact]
    public void If_two_tasks_are_claimed_quickly_the_counter_never_goes_back()
    {
        player.Services.DailyReward.Claim();
        // Goes 3 beyond the end on purpose: a task at 0 of 12 would get 15. It must count as
        // finished in spite of that.
        foreach (var task in Tasks.List.Take(2))
            task.ProgressManager!.Update(task.Progress.End - task.Progress.Current + 3);
        player.Game.Api.DailyTasks.Show();
        player.World.Run(1.5);
        var window = player.Open<DailyTasksWindowView>();
        List<int> shown = [0];
        // The list is fixed before the first tap, so rows that change during the loop can't
        // disturb it.
        foreach (var task in player.World.Registry.FindAll<DailyTaskView>().Where(row => row.Progress.Value >= 1).ToList())
        {
            player.World.Tap(task.Button.Object);
            // Waits only a second before the next claim, so that the second count can start while
            // the first is still running.
            Watch(1);
        }

        Watch(4);
        Assert.Equal(40, shown[^1]);
        // A sorted copy equals the original only if no value is smaller than the one before. 0,
        // 20, 20, 40 passes, and 0, 20, 15 does not.
        Assert.Equal(shown.Order(), shown);

        void Watch(double seconds)
        {
            for (var time = 0.0; time < seconds; time += 0.05)
            {
                player.World.Run(0.05);
                shown.Add(int.Parse(window.CountText.Text, System.Globalization.CultureInfo.InvariantCulture));
            }
        }
    }

    /// <summary>
    /// An hour or two days back leave the reset time of the tasks alone. Only a whole year back
    /// must bring it forward, or the player would wait that year for new tasks.
    /// </summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(48, false)]
    [InlineData(24 * 365, true)]
    public void Setting_the_clock_back_gives_no_second_reward_and_blocks_none_for_good(int hoursBack, bool isWaitCut)
    {
        player.Services.DailyReward.Claim();
        player.Services.DailyTasks.AddScore(20);
        var (due, midnight) = (Gift.NextClaim, Tasks.ResetTime);
        player.Restart(-hoursBack);
        player.Services.DailyTasks.CheckTimeAndReset();
        Assert.Equal((false, 20), (Gift.CanClaim, Tasks.Score));
        // The time of the next gift stays the same in all three cases. The last value tells
        // whether the task reset now lies earlier than before.
        Assert.Equal((due, isWaitCut), (Gift.NextClaim, Tasks.ResetTime < midnight));
    }

    [Fact]
    public void An_achievement_is_collected_once_in_each_life()
    {
        player.Services.DailyReward.Claim();
        RunTheFillingStation();
        Assert.True(player.Data.MainScreen.AchievementsAlert!.Object.IsActive);
        // Restarts once before and once after collecting, so both the ready state and the
        // collected entry have to be saved.
        player.Restart();
        var tickets = Tickets;
        player.Tap("AchievementNew");
        player.Game.TapWords("Collect");
        player.Restart();
        Assert.Equal((tickets + 1, "apply_work_1"), (Tickets, player.Data.AchievementNew.Collected.Single().Prototype.ID));

        DieAndBeginAgain();
        Assert.Empty(player.Data.AchievementNew.Collected);
        RunTheFillingStation();
        Assert.True(player.Data.AchievementNew.Active[0].Ready);
    }

    [Fact]
    public void The_achievement_for_money_is_reached_although_the_salary_comes_every_second()
    {
        player.Services.DailyReward.Claim();
        // The game runs on while the test waits, so the achievement has to be noticed although the
        // money keeps changing.
        player.Services.Currency.Add(CurrencyType.Money, 10_000, notify: true);
        player.World.WaitFor(
            () => player.Data.AchievementNew.Active.Exists(one => one is { Prototype.ID: "max_money_1", Ready: true }), 40);
    }

    [Fact]
    public void Each_open_achievement_leads_to_its_page()
    {
        player.Services.DailyReward.Claim();
        player.Services.Trigger.Invoke(GameTriggers.BusinessUnlocked, false);
        (string Task, ViewType Screen)[] ways =
        [
            ("ApplyWork", TovlinViewType.WorkScreenWindowView),
            ("ApplyEducation", TovlinViewType.EducationWindowView),
            ("ApplyHome", TovlinViewType.EnvironmentScreenWindowView),
            ("HireManager", TovlinViewType.BusinessesScreenView),
            ("GetCar", TovlinViewType.GarageListWindowView),
            ("UpgradeCar", TovlinViewType.GarageWindowView),
            ("SetBankDeposit", TovlinViewType.BankScreenView),
            ("CompleteGoal", TovlinViewType.MainScreenView),
        ];
        foreach (var (task, screen) in ways)
        {
            // Leaves one made-up achievement with a target of 99 that isn't reached, so its button
            // leads to the page and has nothing to pay out.
            player.Data.AchievementNew.Active = [player.Services.AchievementsNew.NewDynamic(new()
            {
                Description = "achievement.apply.work.1",
                Tasks = [new() { Type = task, Value = 99 }],
            })];
            player.Tap("AchievementNew");
            player.Tap("CollectButton");
            player.World.Run(2);
            Assert.Equal((screen, false), (player.Game.Api.Ui.Current, player.Services.AchievementNewWindow.IsViewActive));
            // The page is closed again so that the next round can tap the achievements on the main
            // screen, which itself must not be hidden.
            if (!player.Game.Api.Ui.IsMainScreen)
                player.Game.Api.Ui.Hide(screen);
        }
    }

    [Theory]
    [InlineData("RateButton", "https://example.org/rate", true)]
    [InlineData("RateButton", "", true)]
    [InlineData("CloseButton", "", false)]
    public void The_question_for_a_rating_comes_once_and_its_reward_even_after_a_restart(string answer, string address, bool isThanked)
    {
        player.Services.DailyReward.Claim();
        var settings = player.Game.Context.StaticData.GeneralSettings;
        settings.RateUsLinkAndroid = address;
        player.AtJob(settings.RateDialogWorkLevel, player.Services.RateUs.Update);
        // The question counts as asked before the dialog is even open, which keeps it from coming
        // a second time.
        Assert.False(player.Data.RateUs.IsNeedRate);
        player.World.WaitFor(() => player.Services.RateUsDialog.IsViewActive, 60);
        var money = player.Data.Currency.Money.Value;
        player.Tap($"RateUsDialog/{answer}");
        // Holds for all three answers, also for closing. The reward for rating is far larger and
        // comes later.
        Assert.InRange(player.Data.Currency.Money.Value - money, 480, 540);
        Assert.Equal(address, player.World.Links.LastOpened ?? "");

        player.Restart();
        player.AtJob(settings.RateDialogWorkLevel, player.Services.RateUs.Update);
        // Sends the end of a month by hand. The reward must still be owed after it, until the
        // player accepts the dialog.
        player.Game.Context.Events.Cycle.MonthObservable.OnNext(default);
        Assert.Equal((false, isThanked), (player.Data.RateUs.IsNeedRate, player.Data.RateUs.IsNeedReward));
        if (!isThanked)
            return;
        player.World.WaitFor(() => player.Services.ConfirmDialog.IsViewActive, 40);
        player.Game.TapWords(LocalizationUtils.GetLocalizedString("ui.button.accept"));
        player.World.WaitFor(() => player.Data.Currency.Money.Value > money + 2300);
    }

    [Fact]
    public void A_challenge_can_be_won_after_a_restart_and_is_lost_when_its_time_is_up()
    {
        player.Services.DailyReward.Claim();
        player.Services.Challenges.StartDay(4);
        player.Restart();
        // Fetched after the restart, because the objects of the earlier game no longer change.
        var (state, challenges) = (player.Data.Challenges, player.Services.Challenges);
        var level = Assert.IsType<ChallengeWorkTarget>(Assert.Single(state.ActiveChallenge!.Targets)).WorkLevel;
        Assert.Equal(player.Data.Work.Current!.Level + 4, level);
        Assert.EndsWith("within 40 minutes", challenges.FormatString(state.ActiveChallenge), StringComparison.Ordinal);
        // Only the event is sent, with the job of the target level. The player's own job stays as
        // it is.
        player.Game.Context.Events.Work.OnWorkChanged.OnNext(player.Data.Work.AllByLevel[level]);
        Assert.Equal((EChallengeState.Completed, true), (state.ActiveChallenge.State, state.IsHavePendingRewards));

        // Worked out before the claim and compared exactly. DeliverAll pays at once, so no game
        // time passes in which a salary could change the sum.
        var least = player.Data.Currency.Money.Value + challenges.CreateRewardForCurrentChallange()!.Info!.Value;
        challenges.ClaimActiveChallengeReward();
        player.Game.Api.Deliveries.DeliverAll();
        Assert.Equal((0, false, least), (state.CurrentDay, state.Available, player.Data.Currency.Money.Value));

        challenges.StartDay(0);
        // Eleven minutes are beyond the limit of the challenge for day 0. It must vanish without a
        // reward, and the day must not move on.
        player.Game.Clock.UtcNow = player.Game.Clock.UtcNow.AddMinutes(11);
        player.World.Run(2);
        Assert.Equal((0, null, false), (state.CurrentDay, state.ActiveChallenge, state.IsHavePendingRewards));
    }

    [Fact]
    public void The_mega_bonus_needs_a_job_with_full_experience_pays_for_an_advert_and_has_a_cooldown()
    {
        player.Services.DailyReward.Claim();
        // The test has its own service over the player's data and drives it by calling Update
        // itself. The rewards must be filled before FirstBonus is used.
        var bonus = new MegaBonusService(player.Game.Api, player.Game.Context, player.Services.Requirements);
        var state = player.Data.MegaBonus;
        bonus.UpdateMegaBonusRewards();
        (state.IsBonusFirstLaunch, player.Data.Work.NeedExperience) = (true, 99);
        Assert.False(IsReady());
        player.Data.Work.NeedExperience = 0;
        Assert.True(IsReady());

        var money = player.Data.Currency.Money.Value;
        bonus.WatchMegaBonusAd(state.FirstBonus!, null);
        player.Tap("AdTicketsDialogView/TicketButton");
        player.World.WaitFor(() => player.Data.Currency.Money.Value >= money + state.FirstBonus!.ConvertedRewards[0].Info!.Value);
        Assert.False(IsReady());
        // Skipping the timers isn't enough while the end date of the interval still lies ahead.
        // Once that date is cleared, the bonus is ready again.
        bonus.SkipTimer();
        bonus.ResetIntervalTimer();
        Assert.False(IsReady());
        state.BoosterIntervalEndDate = default;
        Assert.True(IsReady());

        bool IsReady()
        {
            bonus.Update(default);
            return state.IsMegaBonusReady;
        }
    }

    [Fact]
    public async Task The_platform_account_keeps_achievements_and_a_save()
    {
        player.Services.DailyReward.Claim();
        player.Services.Achievements.OnLoad(new());
        player.AtJob(7, player.Services.Achievements.Update);
        player.Services.PlatformManager.Save(new() { Data = [1, 2] });
        player.Services.AchievementScreen.Show();
        player.Tap("AchievementWindowView/Claim");
        Assert.Single(player.Data.Achievement.Achievements.Values, achievement => achievement.Claimed);
        player.Tap("AchievementWindowView/CloseButton");
        Assert.True(player.Game.Api.Ui.IsMainScreen);

        player.Restart();
        StoreLoadData? loaded = null;
        // Subscribes before loading, since the result is read right after Load with no game time
        // in between.
        player.Services.PlatformManager.LoadCompleted.Subscribe(data => loaded = data);
        player.Services.PlatformManager.Load();
        Assert.Equal([1, 2], loaded!.Data);
        // The account belongs to the world outside the game, so both achievements must be there
        // after the restart, though only one was claimed.
        Assert.Equal(["roof", "station"], (await player.World.Outside.Account.LoadAchievements()).Select(one => one.Id));
    }

    /// <summary>
    /// The event carries null, so the achievements have to take the job from the player's data.
    /// </summary>
    private void RunTheFillingStation() => player.AtJob(7, () => player.Game.Context.Events.Work.OnWorkChanged.OnNext(null));

    private void DieAndBeginAgain()
    {
        // Not awaited, because the task needs the two answers below before it can go on to the
        // next life.
        player.Game.Api.Session.RemoveCharacter().Forget();
        player.Game.TapWords("Yes");
        player.Game.TapWords("The next one");
        player.World.Run(12);
        player.Settle();
    }
}
