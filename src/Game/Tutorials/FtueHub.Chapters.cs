/*
 * Plays the teaching chapters of the opening as scripts that run from top to bottom and pause at
 * each await until a text, an animation or an action of the player is over. A goal passes two
 * stages, complete and then taken, and the scripts wait for them by the goal's id. Calls that end
 * in Forget run beside the script, so the next step starts at once. HandOutFlyers, PointOutGoal
 * and WaitGoalDone hold the steps that several chapters share. FtueUnlockIncome continues
 * FtueTapTapWork, as it waits for the same goal to be taken.
 */
namespace Tovlin.Tutorials;

/// <content>The chapters that teach the player: flyers, clothes, food, a home, a job, and a better job.</content>
public sealed partial class FtueHub
{
    /// <summary>The hero earns his first money with flyers.</summary>
    public async Task FtueTapTapMoney()
    {
        _services.FtueFlyersWindow.ShowStreet();
        await GuestTells("ftue.tap_to_money.01", "ftue.tap_to_money.02");
        await SwitchClothes("clothes_stat_modifier_ftue3");
        await GuestTells("ftue.tap_to_money.03");
        await HideGuest();
        await ShowBottomGoal();
        await Wait(400);
        await ShowFingerWaitTap(GoalButton);
        await Wait(100);
        await HandOutFlyers("id_goal_tap_0");
        // The goal is complete but not yet taken, so the finger now leads the player back to the
        // goal button.
        ShowFinger(GoalButton);
        await WaitGoalTaken("id_goal_tap_0");
        await HideGoals();
        await Wait(400);
        await ShowGuest();
        await GuestTells("ftue.tap_to_money.04");
        await HeroTells("ftue.tap_to_money.05");
        // BuyProperty stored this key when the player chose a vehicle with the money of the first
        // scene.
        _services.FtueFlyersWindow.DrivePast(_lostCar);
        Feel(Emotion.Neutral, CharacterEmotionType.Amazement);
        LogState("money_completed");
    }

    /// <summary>The player buys the hero clothes.</summary>
    public async Task FtueTapTapClothes()
    {
        await GuestTells("ftue.tap_to_clothes.01", "ftue.tap_to_clothes.02");
        await HeroTells("ftue.tap_to_clothes.03");
        await HideGuest();
        await ShowGoals();
        await ShowFingerWaitTap(GoalButton);
        await HandOutFlyers("id_goal_clothes_0");
        ShowFinger(GoalButton);
        await WaitGoalTaken("id_goal_clothes_0");

        // Not awaited, so the guest comes in while the goal is still leaving.
        HideGoals().Forget("hiding the goal");
        await ShowGuest();
        await GuestTells("ftue.tap_to_clothes.04");
        await HeroTells("ftue.tap_to_clothes.05");
        await ShowGoals();
        _services.FtueFlyersWindow.HideStreet();
        await ShowBottomSmallButtons();
        await PointOutGoal();
        // DoUnlock removes the lock after 400 ms. The wait of 600 ms below outlasts that, so the
        // finger points at a door that is already open.
        UnlockClothes().Forget("opening the clothes");
        await Wait(600);
        ShowFinger("mainwindow_b_clothes");
        await WaitGoalDone("id_goal_clothes_1");
        await HidePanel();
        LogState("clothes_completed");
    }

    /// <summary>The player gets the hero something to eat.</summary>
    public async Task FtueTapTapFood()
    {
        Feel(Emotion.Neutral, CharacterEmotionType.Embarrassment);
        await GuestTells("ftue.tap_to_food.01", "ftue.tap_to_food.02");
        await HeroTells("ftue.tap_to_food.03");
        // Neither of these two animations is awaited: the markets leave while the panel with the
        // goal comes in.
        HideSmallButtons().Forget("hiding the markets");
        ShowPanel().Forget("showing the goal");
        await ShowFingerWaitTap(GoalButton);
        await HandOutFlyers("id_goal_food_0");
        await WaitGoalTaken("id_goal_food_0");

        HideGoals().Forget("hiding the goal");
        await GuestTells("ftue.tap_to_food.04");
        ShowGoals().Forget("showing the goal");
        _services.FtueFlyersWindow.HideStreet();
        await ShowSmallButtons();
        await PointOutGoal();
        // Awaited here, so the wait for the goal begins only when the lock is gone.
        await UnlockFood();
        await WaitGoalDone("id_goal_food_1");
        Move("snack", PictureKeys.AddressOf("food_1"));
        await HidePanel();
        LogState("food_completed");
    }

    /// <summary>The player gets the hero his first home.</summary>
    public async Task FtueTapTapHomeExplore()
    {
        Feel(Emotion.Neutral, CharacterEmotionType.Happiness);
        await HeroTells("ftue.tap_to_home_explore.01", "ftue.tap_to_home_explore.02");
        await GuestTells("ftue.tap_to_home_explore.03", "ftue.tap_to_home_explore.04");
        await ShowPanel();
        ShowSmallButtons().Forget("showing the markets");
        await ShowFingerWaitTap(GoalButton);
        // Runs beside the script. The wait below is as long as the delay in DoUnlock, so the
        // finger appears at about the time the lock goes.
        UnlockHome().Forget("opening the homes");
        await Wait(400);
        ShowFinger("mainwindow_b_home");
        await WaitScreenDoUnlock(TovlinViewType.EnvironmentScreenWindowView);
        HideFinger();
        HideSmallButtons().Forget("hiding the markets");
        // The shop is included because the player can go there from the page with the homes.
        // Without it, that visit would count as leaving the page.
        await WaitWhileAnyOpened(TovlinViewType.EnvironmentScreenWindowView, TovlinViewType.NewIapShopView);

        // If the player has left the page without buying a home, he needs the button again.
        if (!_dynamic.Goal.HasReached(GoalIndexOf("id_goal_home_0")))
            await ShowSmallButtons();
        // The player may already have reached the goal on the page, or may still do so after
        // opening the page again with the button.
        await WaitGoalComplete("id_goal_home_0");
        DeActivateTap();
        await WaitGoalTaken("id_goal_home_0");
        await ShowSmallButtons();
        await PunchHome();
        LogState("home_explore_completed");
    }

    /// <summary>The player gets the hero a better home.</summary>
    public async Task FtueTapTapHome()
    {
        // This chapter has no dialogue or finger. It lasts until the player has completed the goal
        // and taken it.
        await WaitGoalDone("id_goal_home_1");
        await HidePanel();
        LogState("home_completed");
    }

    /// <summary>The player finds the hero his first job.</summary>
    public async Task FtueTapTapWork()
    {
        Feel(Emotion.Happy);
        await GuestTells("ftue.tap_to_work.01", "ftue.tap_to_work.02");
        EnableBottomAll();
        await ShowPanel();
        await PointOutGoal();
        await UnlockWork();
        await WaitScreen(TovlinViewType.WorkConfirmDialogView);
        // Waits only for the first stage. FtueUnlockIncome waits until the same goal is taken, so
        // it has to follow this chapter.
        await WaitGoalComplete("id_goal_work_1");
        LogState("work_completed");
    }

    /// <summary>The monthly income appears after the first job.</summary>
    public async Task FtueUnlockIncome()
    {
        await WaitGoalTaken("id_goal_work_1");
        await HidePanel();
        await GuestTells("ftue.unlock_income.01", "ftue.unlock_income.02");
        await UnlockIncome();
    }

    /// <summary>The player finds the hero a better job.</summary>
    public async Task FtueNextWork()
    {
        Feel(Emotion.Happy, CharacterEmotionType.Happiness);
        await GuestTells("ftue.next_work.01");
        // Awaited, so the guest goes on talking only after the income has stopped pulsing.
        await HiglightIncome();
        await GuestTells("ftue.next_work.02", "ftue.next_work.03");
        await ShowPanel();
        await WaitGoalComplete("id_goal_work_2");
        LogState("next_work_completed");
    }

    /// <summary>Lets the player earn money by tapping until he reaches the goal.</summary>
    private async Task HandOutFlyers(string goal)
    {
        _services.FtueFlyersWindow.ShowStreet();
        // Tapping is switched on just for the time until the goal is complete, so that taps earn
        // nothing during the dialogue that follows.
        ActivateTap();
        ShowFinger("ftue_flyers_window_view");
        // Returns before the goal is taken. The callers wait for that themselves, since some of
        // them point at the goal button in between.
        await WaitGoalComplete(goal);
        DeActivateTap();
        Feel(Emotion.Neutral, CharacterEmotionType.Happiness);
    }

    /// <summary>Points at the goal until the player taps anywhere.</summary>
    private async Task PointOutGoal()
    {
        // The finger must be visible before the wait starts, and it stays until the tap comes.
        ShowFinger(GoalButton);
        await WaitForTap();
        HideFinger();
    }

    /// <summary>
    /// Waits for both stages in their order. Chapters that do something between the stages call the
    /// two waits separately.
    /// </summary>
    private async Task WaitGoalDone(string id)
    {
        await WaitGoalComplete(id);
        await WaitGoalTaken(id);
    }
}
