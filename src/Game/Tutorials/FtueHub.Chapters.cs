namespace Tovlin.Tutorials;

/// <content>The chapters in which the player learns: flyers, clothes, food, a home, a job, and a better one.</content>
public sealed partial class FtueHub
{
    private const int DoneMs = 600;

    public async Task FtueTapTapMoney()
    {
        _services.FtueFlyersWindow.ShowStreet();
        await GuestTells("ftue.tap_to_money.01", "ftue.tap_to_money.02");
        await SwitchClothes("clothes_stat_modifier_ftue3");
        await GuestTells("ftue.tap_to_money.03");
        await HideGuest();
        await ShowBottomGoal();
        await Wait(400);
        await HandOutFlyers("id_goal_tap_0");
        ShowFinger(GoalButton);
        await TakeReward("id_goal_tap_0");
        await HideGoals();
        await Wait(400);
        await ShowGuest();
        await GuestTells("ftue.tap_to_money.04");
        await HeroTells("ftue.tap_to_money.05");
        _services.FtueFlyersWindow.DrivePast(_lostCar);
        Feel(Emotion.Neutral, CharacterEmotionType.Amazement);
        LogState("money_completed");
    }

    public async Task FtueTapTapClothes()
    {
        await GuestTells("ftue.tap_to_clothes.01", "ftue.tap_to_clothes.02");
        await HeroTells("ftue.tap_to_clothes.03");
        await HideGuest();
        await ShowGoals();
        await HandOutFlyers("id_goal_clothes_0");
        ShowFinger(GoalButton);
        await TakeReward("id_goal_clothes_0");

        HideGoals().Forget("hiding the goal");
        await ShowGuest();
        await GuestTells("ftue.tap_to_clothes.04");
        await HeroTells("ftue.tap_to_clothes.05");
        await ShowGoals();
        _services.FtueFlyersWindow.HideStreet();
        await ShowBottomSmallButtons();
        await PointOutGoal();
        UnlockClothes().Forget("opening the clothes");
        LetIn(PropertyType.Clothes, View.ClothesLock);
        await PointAtDoor("mainwindow_b_clothes", 600);
        await WaitGoalDone("id_goal_clothes_1");
        await HidePanel();
        LogState("clothes_completed");
    }

    public async Task FtueTapTapFood()
    {
        Feel(Emotion.Neutral, CharacterEmotionType.Embarrassment);
        await GuestTells("ftue.tap_to_food.01", "ftue.tap_to_food.02");
        await HeroTells("ftue.tap_to_food.03");
        HideSmallButtons().Forget("hiding the markets");
        ShowPanel().Forget("showing the goal");
        await HandOutFlyers("id_goal_food_0");
        await TakeReward("id_goal_food_0");

        HideGoals().Forget("hiding the goal");
        await GuestTells("ftue.tap_to_food.04");
        ShowGoals().Forget("showing the goal");
        _services.FtueFlyersWindow.HideStreet();
        await ShowSmallButtons();
        await PointOutGoal();
        UnlockFood().Forget("opening the food");
        LetIn(PropertyType.Food, View.FoodLock);
        await WaitGoalComplete("id_goal_food_1");
        await WaitMainScreen();
        Move("snack", PictureKeys.AddressOf("food_1"));
        await TakeReward("id_goal_food_1");
        await HidePanel();
        LogState("food_completed");
    }

    public async Task FtueTapTapHomeExplore()
    {
        Feel(Emotion.Neutral, CharacterEmotionType.Happiness);
        await HeroTells("ftue.tap_to_home_explore.01", "ftue.tap_to_home_explore.02");
        await GuestTells("ftue.tap_to_home_explore.03", "ftue.tap_to_home_explore.04");
        await ShowPanel();
        ShowSmallButtons().Forget("showing the markets");
        await PointOutGoal();
        UnlockHome().Forget("opening the homes");
        LetIn(PropertyType.Home, View.HomeLock);
        await PointAtDoor("mainwindow_b_home", 400);
        await WaitScreenDoUnlock(TovlinViewType.EnvironmentScreenWindowView);
        HideFinger();
        HideSmallButtons().Forget("hiding the markets");
        await WaitWhileAnyOpened(TovlinViewType.EnvironmentScreenWindowView, TovlinViewType.NewIapShopView);

        // Who has only looked round needs the door once more.
        if (!_dynamic.Goal.HasReached(GoalIndexOf("id_goal_home_0")))
            await ShowSmallButtons();
        await WaitGoalComplete("id_goal_home_0");
        DeActivateTap();
        await TakeReward("id_goal_home_0");
        await ShowSmallButtons();
        await PunchHome();
        LogState("home_explore_completed");
    }

    public async Task FtueTapTapHome()
    {
        await WaitGoalDone("id_goal_home_1");
        await HidePanel();
        LogState("home_completed");
    }

    public async Task FtueTapTapWork()
    {
        Feel(Emotion.Happy);
        await GuestTells("ftue.tap_to_work.01", "ftue.tap_to_work.02");
        EnableBottomAll();
        await ShowPanel();
        await PointOutGoal();
        UnlockWork().Forget("opening the jobs");
        LetIn(PropertyType.Work, View.WorkLock);
        await WaitScreen(TovlinViewType.WorkConfirmDialogView);
        await WaitGoalComplete("id_goal_work_1");
        LogState("work_completed");
    }

    public async Task FtueUnlockIncome()
    {
        await TakeReward("id_goal_work_1");
        await HidePanel();
        await GuestTells("ftue.unlock_income.01", "ftue.unlock_income.02");
        await UnlockIncome();
    }

    public async Task FtueNextWork()
    {
        Feel(Emotion.Happy, CharacterEmotionType.Happiness);
        await GuestTells("ftue.next_work.01");
        await HiglightIncome();
        await GuestTells("ftue.next_work.02", "ftue.next_work.03");
        await ShowPanel();
        await WaitGoalComplete("id_goal_work_2");
        LogState("next_work_completed");
        await Until(IsHeroSilent);
    }

    /// <summary>He has shown what is new and said his word about it, so that Dot doesn't speak into it.</summary>
    private bool IsHeroSilent() => _dynamic.Character is { HasNews: false, SpokenPhrase: null };

    private Task TapGoal() => WithTapsAnywhere(() => ShowFingerWaitTap(GoalButton));

    /// <summary>Who taps on sees first that he has done it.</summary>
    private async Task TakeReward(string goal)
    {
        var taken = WaitGoalTaken(goal);
        await Task.WhenAny(taken, Wait(DoneMs));
        await WithTapsAnywhere(() => taken);
    }

    /// <summary>He has just been told to tap, and nobody said where: wherever he does, the story goes on.</summary>
    private async Task WithTapsAnywhere(Func<Task> wait)
    {
        var anywhere = View.GoalAnywhere;
        anywhere.SetActive(true);
        try
        {
            await wait();
        }
        finally
        {
            if (anywhere.Exists())
                anywhere.SetActive(false);
        }
    }

    /// <summary>The goal says what for; then taps earn money until it is reached.</summary>
    private async Task HandOutFlyers(string goal)
    {
        await TapGoal();
        _services.FtueFlyersWindow.ShowStack();
        await Wait(100);
        ActivateTap();
        ShowFinger("ftue_flyers_window_view");
        await WaitGoalComplete(goal);
        DeActivateTap();
        Feel(Emotion.Neutral, CharacterEmotionType.Happiness);
    }

    /// <summary>Shows what comes next. Any tap says that it was seen.</summary>
    private async Task PointOutGoal()
    {
        ShowFinger(GoalButton);
        await WaitForTap();
        HideFinger();
    }

    /// <summary>Who has tapped the door itself rather than the goal goes through it while its lock still breaks.</summary>
    private void LetIn(PropertyType type, SceneObject overlay)
    {
        var door = overlay.Parent!.Placement;
        if (door.Rect.Contains(door.FromCanvas(World.Current.Input.Position)))
            _mainDynamic.View?.ShowPropertyMarket(type);
    }

    /// <summary>Who is quick has gone through it before.</summary>
    private async Task PointAtDoor(string marker, int delay)
    {
        await Wait(delay);
        if (IsOnMainScreen())
            ShowFinger(marker);
    }

    private async Task WaitGoalDone(string id)
    {
        await WaitGoalComplete(id);
        await TakeReward(id);
    }
}
