namespace Tovlin.Tutorials;

/// <content>
/// The scripts that jobs and other rewards start: a door opens, a finger leads through it, and a tutorial of the table explains what
/// lies behind. Each fires its trigger first, so a game that is closed meanwhile finds the door open at its next start.
/// </content>
public sealed partial class FtueHub
{
    private const int LeastDigEnergy = 5;
    private const int DailyRewardDelayMs = 120_000;
    private const float HandHeight = 230;

    /// <summary>What was explained last is tried out before the next lesson.</summary>
    private const double LessonPause = 20;

    /// <summary>Who has done something so often needs no lesson in it.</summary>
    private const int UsesThatTeach = 2;

    private double _lastLesson = double.NegativeInfinity;

    /// <summary>Nothing lies over the main screen, nothing is being explained, and nobody visits.</summary>
    private bool IsFree => _ui.IsMainScreen && !_dynamic.Tutorial.IsTutorialRun && !_api.Story.IsVisitorNear;

    /// <summary>
    /// A guest, the chapter about health and joy, a page behind the door that he has just tapped, or something new of his, for which all
    /// doors go.
    /// </summary>
    private bool IsSomethingComing =>
        _api.Story.IsVisitorNear || _api.Executor.Any() || !_dynamic.Input.Enable || _dynamic.Character.HasNews;

    /// <summary>Opens a feature by the name that tables write. Unknown names open nothing.</summary>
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

    /// <summary>The job that opens something, by the name that its reward writes.</summary>
    public WorkPropertyPrototype? FindOpener(string trigger) => _static.Work.Repository.List.Find(work =>
        work.OnStart.Exists(reward => reward.Type == nameof(UnlockFtueReward) && reward.Value?.ToString() == trigger));

    public async Task DoUnlockTransport()
    {
        if (!TryFire(GameTriggers.TransportUnlocked) || !await OpenAtHome(GameTriggers.TransportUnlocked))
            return;

        // The list of jobs leads there, too.
        await PointUntilTapped(Marked("mainwindow_b_transport"), HasOne);
        if (HasOne())
            return;
        await Introduce(
            "transport",
            GameTriggers.TransportUnlocked,
            TovlinViewType.EnvironmentScreenWindowView,
            () => _services.EnvironmentScreen.Sells(PropertyType.Transport));

        bool HasOne() => _dynamic.Environment[PropertyType.Transport].OwnedRegularTransport.Count > 0;
    }

    public async Task DoUnlockRelations()
    {
        if (!TryFire(GameTriggers.RelationsUnlocked))
            return;
        await Wait(4000);
        await WaitMainScreen();
        await Wait(200);
        if (!await Open(GameTriggers.RelationsUnlocked))
            return;
        await SayWhatFor(GameTriggers.RelationsUnlocked, HandHeight);
        await ShowFingerWaitTap("mainwindow_b_relations");
    }

    /// <summary>A job may lead straight to the courses; then there is no way to show.</summary>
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
        await Task.WhenAll(opening, Introduce("education", GameTriggers.EducationUnlocked, TovlinViewType.EducationWindowView));
    }

    public async Task DoUnlockCachback()
    {
        if (!TryFire(GameTriggers.CashbackUnlocked))
            return;
        _services.Bank.ResetCashback();
        if (!await OpenAtHome(GameTriggers.CashbackUnlocked))
            return;
        await LeadTo("mainwindow_b_bank", TovlinViewType.BankScreenView);
        await Introduce("bank", GameTriggers.CashbackUnlocked, TovlinViewType.BankScreenView);
    }

    public async Task DoUnlockDeposit()
    {
        if (!TryFire(GameTriggers.DepositsUnlocked))
            return;
        ReadyDeposits();
        if (!await Open(GameTriggers.DepositsUnlocked))
            return;
        await LeadTo("mainwindow_b_bank", TovlinViewType.BankScreenView);
        if (_dynamic.Bank.TotalOpenedDeposits == 0)
            await Introduce("deposit", GameTriggers.DepositsUnlocked, TovlinViewType.BankScreenView);
    }

    public async Task DoUnlockAchievements()
    {
        if (!TryFire(GameTriggers.AchievmentsUnlocked) || !await OpenAtHome(GameTriggers.AchievmentsUnlocked))
            return;
        await LeadTo("mainwindow_b_achievments", TovlinViewType.AchievementNewWindowView);
        await Introduce("achievements", GameTriggers.AchievmentsUnlocked, TovlinViewType.AchievementNewWindowView);
    }

    /// <summary>Cars are sold at the end of the list of jobs.</summary>
    public async Task DoUnlockGarage()
    {
        Fire(GameTriggers.GarageUnlocked);
        await WaitScreenDoUnlock(TovlinViewType.WorkScreenWindowView);
        await Open(GameTriggers.GarageUnlocked);
        await Wait(400);

        // The job that opens it is still being celebrated, right where Dot's words come up.
        await Until(() => !_services.WorkScreen.IsCelebrating);
        _services.WorkScreen.ScrollToCar();
        await Wait(200);
        await Introduce("garage_car", GameTriggers.GarageUnlocked, TovlinViewType.WorkScreenWindowView);
    }

    public async Task DoUnlockBusiness()
    {
        if (!TryFire(GameTriggers.BusinessUnlocked) || !await OpenAtHome(GameTriggers.BusinessUnlocked))
            return;
        await Wait(100);
        HideFinger();
        await Wait(600);

        // Its tutorial begins at the door, and the player may have gone elsewhere meanwhile.
        await Flow.Until(() => IsFree, Life);
        await Introduce("business", GameTriggers.BusinessUnlocked, TovlinViewType.MainScreenView);
    }

    public async Task DoUnlockDigGame()
    {
        if (!TryFireMiniGame(GameTriggers.DigGameUnlocked) || !await OpenAtHome(GameTriggers.DigGameUnlocked))
            return;
        await ShowFingerWaitTap("mainwindow_b_minigames");
        _dynamic.DigMiniGame.EnergyCount = Math.Max(_dynamic.DigMiniGame.EnergyCount, LeastDigEnergy);
        await WaitScreenDoUnlock(TovlinViewType.MiniGamesWindowView);
        await Introduce("dig_game", GameTriggers.DigGameUnlocked, TovlinViewType.MiniGamesWindowView);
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
        await Introduce("story_event", GameTriggers.StoryUnlocked, TovlinViewType.StoryWindowView);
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
        await SayWhatFor(GameTriggers.DailyTasksUnlocked);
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

    /// <summary>False when it has been fired before: a feature opens once in a life.</summary>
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

    /// <summary>Opens the door of this trigger. False when there is none to walk through.</summary>
    private async Task<bool> Open(GameTriggerType trigger)
    {
        var door = Doors.First(door => door.OpensBy(trigger.ID));
        if (!HasScreen)
            return false;
        await InThisLife(Reveal(door));
        return true;
    }

    /// <summary>As <see cref="Open"/>, when the player is there to see it.</summary>
    private async Task<bool> OpenAtHome(GameTriggerType trigger)
    {
        await WaitMainScreen();
        return await Open(trigger);
    }

    private async Task OpenOnce(GameTriggerType trigger)
    {
        if (TryFire(trigger) && await Open(trigger))
            await SayWhatFor(trigger);
    }

    /// <summary>A guest is heard first: one thing at a time asks for a tap.</summary>
    private async Task LeadTo(string marker, ViewType page)
    {
        await Until(() => !_api.Story.IsVisitorNear);
        await PointUntilTapped(Marked(marker), () => IsOpened(page));
        await WaitScreenDoUnlock(page);
    }

    private async Task IntroduceMiniGame(GameTriggerType game, string tutorial)
    {
        if (!await OpenAtHome(game))
            return;
        await LeadTo("mainwindow_b_minigames", TovlinViewType.MiniGamesWindowView);
        await Introduce(tutorial, game, TovlinViewType.MiniGamesWindowView);
    }

    /// <summary>Two doors may lead to one page; their tutorials take turns, with time to try things out between them.</summary>
    /// <param name="tutorial">Its id.</param>
    /// <param name="door">What has opened it.</param>
    /// <param name="page">What it speaks of lies there. Who has left it meanwhile hears of it when he is back.</param>
    /// <param name="isInSight">For a page that also shows other things.</param>
    private async Task Introduce(string tutorial, GameTriggerType door, ViewType page, Func<bool>? isInSight = null)
    {
        if (!IsGuided)
            return;

        // Another may have waited for the same moment, and have taken it.
        while (!IsItsTurn())
            await Until(IsItsTurn);
        if (UsesOf(tutorial) < UsesThatTeach)
            _tutorial.StartTutorial(tutorial);

        bool IsItsTurn() =>
            !_dynamic.Tutorial.IsTutorialRun && Time.Elapsed - _lastLesson >= LessonPause && _ui.Current.Equals(page)
            && isInSight?.Invoke() != false && !(_ui.IsMainScreen && IsSomethingComing);
    }

    /// <summary>How often he has done already what it explains: a lesson may have to wait long for its turn.</summary>
    private int UsesOf(string tutorial) => tutorial switch
    {
        "education" => _dynamic.Education.CompletedLevel,
        "transport" => _dynamic.Environment[PropertyType.Transport].OwnedRegularTransport.Count,
        "garage_car" => _dynamic.Garage.HistoryList.Count,
        "bank" => _dynamic.Bank.Cashback.TotalClaimedCount,
        "deposit" => _dynamic.Bank.TotalOpenedDeposits,
        "business" => _dynamic.Business.ActiveBusinesses.Sum(business => business.Stars + business.CollectedTimes),
        "achievements" => _dynamic.AchievementNew.Collected.Count,
        "dig_game" => _dynamic.DigMiniGame.TotalEntersCount,
        "slots" => _dynamic.Slots.TotalSpinsCount,
        _ => 0,
    };

    private void GiveTicket() => _services.Currency.Add(CurrencyType.Ticket, 1, notify: true);

    /// <summary>A player who knows deposits from an earlier life finds them ready.</summary>
    private void ReadyDeposits()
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
