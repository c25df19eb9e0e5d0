namespace Tovlin.Tutorials;

/// <content>
/// The scripts that introduce a feature, started by a job or another reward. A script opens the door, points at it and starts a tutorial.
/// It activates its trigger first, so that the door is also open if the game is closed during the script.
/// </content>
public sealed partial class FtueHub
{
    private const int LeastDigEnergy = 5;
    private const int DailyRewardDelayMs = 120_000;

    /// <summary>Starts the script for a feature. The name is the one in the tables; unknown names do nothing.</summary>
    public void UnlockFtue(string trigger)
    {
        var script = trigger switch
        {
            "TransportUnlocked" => DoUnlockTransport(),
            "RelationsUnlocked" => DoUnlockRelations(),
            "EducationUnlocked" => DoUnlockEducation(),
            "CachbackUnlocked" => DoUnlockCachback(),
            "DepositUnlocked" => DoUnlockDeposit(),
            "AchievmentsUnlocked" => DoUnlockAchievements(),
            "GarageUnlocked" => DoUnlockGarage(),
            "BusinessUnlocked" => DoUnlockBusiness(),
            "DigGameUnlocked" => DoUnlockDigGame(),
            "MoneyGunUnlocked" => DoUnlockMoneyGun(),
            "SlotsUnlocked" => DoUnlockSlots(),
            "StoryEvents" => DoUnlockStoryEvents(),
            "StoryUnlocked" => AtOnce(DoUnlockStoryUnlocked),
            "DailyReward" => AtOnce(DoUnlockDailyReward),
            "CrossPromo" => AtOnce(DoUnlockCrossPromo),
            "CardCollection" => DoUnlockCardCollection(),
            "AdCascade" => DoUnlockAdCascade(),
            "DailyTasks" => DoUnlockDailyTasks(),
            "HealthJoy" => DoUnlockHealthJoy(),
            "AdButton" => DoUnlockAdButton(),
            "IapShopButton" => DoUnlockIapShopButton(),
            "Gym" => DoUnlockGym(),
            _ => Task.CompletedTask,
        };
        script.Forget($"opening {trigger}");

        static Task AtOnce(Action script)
        {
            script();
            return Task.CompletedTask;
        }
    }

    /// <summary>The job that opens a feature, by the feature's name in the job's rewards.</summary>
    public WorkPropertyPrototype? FindOpener(string trigger) => _static.Work.Repository.List.Find(work =>
        work.OnStart.Exists(reward => reward.Type == nameof(UnlockFtueReward) && reward.Value?.ToString() == trigger));

    public async Task DoUnlockTransport()
    {
        if (!TryFire(GameTriggers.TransportUnlocked) || !await OpenAtHome(GameTriggers.TransportUnlocked))
            return;
        await ShowFingerWaitTap("mainwindow_b_transport");
        await Introduce("transport", TovlinViewType.EnvironmentScreenWindowView);
    }

    public async Task DoUnlockRelations()
    {
        if (!TryFire(GameTriggers.RelationsUnlocked))
            return;
        await Wait(4000);
        await WaitMainScreen();
        await Wait(200);
        if (await Open(GameTriggers.RelationsUnlocked))
            await ShowFingerWaitTap("mainwindow_b_relations");
    }

    /// <summary>If the courses are open already, the finger isn't needed.</summary>
    public async Task DoUnlockEducation()
    {
        if (!TryFire(GameTriggers.EducationUnlocked) || !HasScreen)
            return;
        var courses = TovlinViewType.EducationWindowView;
        await WaitWhileAnyOpened([.. WaitMainScreenTypes.Where(page => !page.Equals(courses))]);
        var opening = Open(GameTriggers.EducationUnlocked);
        if (!_services.EducationScreen.IsViewActive)
        {
            await opening;
            await ShowFingerWaitTap("mainwindow_b_education");
        }

        await WaitScreenDoUnlock(courses);
        GiveTicket();
        await Task.WhenAll(opening, Introduce("education", TovlinViewType.EducationWindowView));
    }

    public async Task DoUnlockCachback()
    {
        if (!TryFire(GameTriggers.CashbackUnlocked))
            return;
        _services.Bank.ResetCashback();
        if (!await OpenAtHome(GameTriggers.CashbackUnlocked))
            return;
        await LeadTo("mainwindow_b_bank", TovlinViewType.BankScreenView);
        await Introduce("bank", TovlinViewType.BankScreenView);
    }

    public async Task DoUnlockDeposit()
    {
        if (!TryFire(GameTriggers.DepositsUnlocked))
            return;
        FinishDeposits();
        if (!await Open(GameTriggers.DepositsUnlocked))
            return;
        await LeadTo("mainwindow_b_bank", TovlinViewType.BankScreenView);
        if (_dynamic.Bank.TotalOpenedDeposits == 0)
            await Introduce("deposit", TovlinViewType.BankScreenView);
    }

    public async Task DoUnlockAchievements()
    {
        if (!TryFire(GameTriggers.AchievmentsUnlocked) || !await OpenAtHome(GameTriggers.AchievmentsUnlocked))
            return;
        await LeadTo("mainwindow_b_achievments", TovlinViewType.AchievementNewWindowView);
        await Introduce("achievements", TovlinViewType.AchievementNewWindowView);
    }

    /// <summary>Goes to the list of jobs, because cars are sold at its end.</summary>
    public async Task DoUnlockGarage()
    {
        Fire(GameTriggers.GarageUnlocked);
        await WaitScreenDoUnlock(TovlinViewType.WorkScreenWindowView);
        await Open(GameTriggers.GarageUnlocked);
        await Wait(400);
        _services.WorkScreen.ScrollToCar();
        await Wait(200);
        await Introduce("garage_car", TovlinViewType.WorkScreenWindowView);
    }

    public async Task DoUnlockBusiness()
    {
        if (!TryFire(GameTriggers.BusinessUnlocked) || !await OpenAtHome(GameTriggers.BusinessUnlocked))
            return;
        await Wait(100);
        HideFinger();
        await Wait(600);

        // Queued, because a guest of the hero and this tutorial would otherwise wait for each other.
        _api.Executor.AddToQueue(() => Introduce("business", TovlinViewType.MainScreenView));
    }

    public async Task DoUnlockDigGame()
    {
        if (!TryFireMiniGame(GameTriggers.DigGameUnlocked) || !await OpenAtHome(GameTriggers.DigGameUnlocked))
            return;
        await ShowFingerWaitTap("mainwindow_b_minigames");
        _dynamic.DigMiniGame.EnergyCount = Math.Max(_dynamic.DigMiniGame.EnergyCount, LeastDigEnergy);
        await WaitScreenDoUnlock(TovlinViewType.MiniGamesWindowView);
        await Introduce("dig_game", TovlinViewType.MiniGamesWindowView);
    }

    public async Task DoUnlockMoneyGun()
    {
        if (!TryFireMiniGame(GameTriggers.MoneyGunUnlocked))
            return;
        _dynamic.MoneyGun.NeedToShowAlert = true;
        _context.Events.MoneyGun.OnAlertNeedChanged.OnNext(true);
        await IntroduceMiniGame(GameTriggers.MoneyGunUnlocked, "money_gun");
    }

    public async Task DoUnlockSlots()
    {
        if (TryFireMiniGame(GameTriggers.SlotsUnlocked))
            await IntroduceMiniGame(GameTriggers.SlotsUnlocked, "slots");
    }

    public async Task DoUnlockStoryEvents()
    {
        await WaitScreenDoUnlock(TovlinViewType.StoryWindowView);
        GiveTicket();
        await Introduce("story_event", TovlinViewType.StoryWindowView);
    }

    public void DoUnlockStoryUnlocked()
    {
        if (TryFire(GameTriggers.StoryUnlocked))
            _api.Story.PushAutoStory();
    }

    public void LockStoryEvents() => _triggerService.Set(GameTriggers.StoryUnlocked, false);

    public void DoUnlockDailyReward()
    {
        if (TryFire(GameTriggers.DailyRewardUnlocked))
            OfferLater().Forget("offering the daily reward");

        async Task OfferLater()
        {
            await Wait(DailyRewardDelayMs);
            _services.DailyRewardWindow.DelayedShowIfCanClaim();
        }
    }

    public void DoUnlockCrossPromo() => TryFire(GameTriggers.CrossPromoUnlocked);

    public Task DoUnlockCardCollection() => OpenOnce(GameTriggers.CardCollectionUnlocked);

    public Task DoUnlockAdCascade() => OpenOnce(GameTriggers.AdCascadeUnlocked);

    public async Task DoUnlockDailyTasks()
    {
        if (!TryFire(GameTriggers.DailyTasksUnlocked))
            return;
        _services.DailyTasks.ResetDailyTasksAfterFtue();
        await Open(GameTriggers.DailyTasksUnlocked);
    }

    public Task DoUnlockHealthJoy()
    {
        if (!TryFire(GameTriggers.HealthJoyUnlocked) || !HasScreen)
            return Task.CompletedTask;
        if (!IsGuided)
            return UnlockStats();
        _api.Executor.AddToQueueBegin(FtueHappiness);
        return Task.CompletedTask;
    }

    public Task DoUnlockAdButton() => OpenOnce(GameTriggers.AdButtonUnlocked);

    public Task DoUnlockIapShopButton() => OpenOnce(GameTriggers.IapShopButtonUnlocked);

    public Task DoUnlockGym() => OpenOnce(GameTriggers.GymUnlocked);

    private void Fire(GameTriggerType trigger)
    {
        _isScriptFiring = true;
        _triggerService.Invoke(trigger, removeAfterInvoke: true);
        _isScriptFiring = false;
    }

    /// <summary>Activates the trigger. Returns false if it is active already, because each feature is introduced once in a life.</summary>
    private bool TryFire(GameTriggerType trigger)
    {
        if (_triggerService.IsActivated(trigger))
            return false;
        Fire(trigger);
        return true;
    }

    private bool TryFireMiniGame(GameTriggerType game)
    {
        if (_triggerService.IsActivated(game))
            return false;
        Fire(GameTriggers.MiniGamesUnlocked);
        Fire(game);
        return true;
    }

    /// <summary>Opens the door of this trigger. Returns false if there is no main screen.</summary>
    private async Task<bool> Open(GameTriggerType trigger)
    {
        var door = Doors.First(door => door.OpensBy(trigger.ID));
        if (!HasScreen)
            return false;
        await InThisLife(Reveal(door));
        return true;
    }

    /// <summary>Opens the door as soon as the player is on the main screen. Returns false if there is none.</summary>
    private async Task<bool> OpenAtHome(GameTriggerType trigger)
    {
        await WaitMainScreen();
        return await Open(trigger);
    }

    private Task OpenOnce(GameTriggerType trigger) => TryFire(trigger) ? Open(trigger) : Task.CompletedTask;

    private async Task LeadTo(string marker, ViewType page)
    {
        await ShowFingerWaitTap(marker);
        await WaitScreenDoUnlock(page);
    }

    private async Task IntroduceMiniGame(GameTriggerType game, string tutorial)
    {
        if (!await OpenAtHome(game))
            return;
        await LeadTo("mainwindow_b_minigames", TovlinViewType.MiniGamesWindowView);
        await Introduce(tutorial, TovlinViewType.MiniGamesWindowView);
    }

    /// <summary>
    /// Starts a tutorial when no other one is running, because it would be refused otherwise. Two features can be on the same page, so
    /// their tutorials take turns.
    /// </summary>
    /// <param name="page">The page that the tutorial explains. If the player has left it, the tutorial starts when he returns.</param>
    private async Task Introduce(string tutorial, ViewType page)
    {
        if (!IsGuided)
            return;
        while (_dynamic.Tutorial.IsTutorialRun || !_ui.Current.Equals(page))
            await Flow.NextFrame(Life);
        _tutorial.StartTutorial(tutorial);
    }

    private void GiveTicket() => _services.Currency.Add(CurrencyType.Ticket, 1, notify: true);

    /// <summary>If the player has used deposits in an earlier life, makes all of them available at once.</summary>
    private void FinishDeposits()
    {
        if (_dynamic.Bank.TotalOpenedDeposits == 0)
            return;
        foreach (var deposit in _dynamic.Bank.Deposits)
        {
            deposit.State = deposit.State switch
            {
                BankDepositState.InProgress => BankDepositState.Done,
                BankDepositState.Cooldown => BankDepositState.Available,
                var state => state,
            };
        }
    }
}
