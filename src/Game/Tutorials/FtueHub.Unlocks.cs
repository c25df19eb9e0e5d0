namespace Tovlin.Tutorials;

/// <content>What jobs and other rewards open, and the way in: a finger shows the open door until somebody walks through it.</content>
public sealed partial class FtueHub
{
    /// <summary>By the names that tables write.</summary>
    private static readonly Dictionary<string, Unlock> Unlocks = new()
    {
        ["TransportUnlocked"] = new(GameTriggers.TransportUnlocked)
        {
            Page = new(TovlinViewType.EnvironmentScreenWindowView, typeof(EnvironmentScreenService2), "transport"),
        },
        ["RelationsUnlocked"] = new(GameTriggers.RelationsUnlocked)
        {
            Page = new(TovlinViewType.EnvironmentScreenWindowView, typeof(EnvironmentScreenService2), ""),
        },
        ["EducationUnlocked"] = new(GameTriggers.EducationUnlocked)
        {
            Page = new(TovlinViewType.EducationWindowView, typeof(EducationScreenService), "education"),
            Tickets = 1,
        },
        ["CachbackUnlocked"] = new(GameTriggers.CashbackUnlocked)
        {
            Page = new(TovlinViewType.BankScreenView, typeof(BankScreenServiceNew), "bank"),
            Prepare = hub => hub._context.Services.Bank.ResetCashback(),
        },
        ["DepositUnlocked"] = new(GameTriggers.DepositsUnlocked)
        {
            Page = new(TovlinViewType.BankScreenView, typeof(BankScreenServiceNew), "deposit"),
            Prepare = hub => hub.ReadyDeposits(),
        },
        ["AchievmentsUnlocked"] = new(GameTriggers.AchievmentsUnlocked)
        {
            Page = new(TovlinViewType.AchievementNewWindowView, typeof(AchievementNewWindowService), "achievements"),
        },
        ["GarageUnlocked"] = new(GameTriggers.GarageUnlocked)
        {
            Page = new(TovlinViewType.WorkScreenWindowView, typeof(WorkScreenService), "garage_car"),
            HasFinger = false,
            Arrive = hub => hub.ShowCars(),
        },
        ["BusinessUnlocked"] = new(GameTriggers.BusinessUnlocked)
        {
            Page = new(TovlinViewType.BusinessesScreenView, typeof(BusinessScreenService), "business"),
        },
        ["DigGameUnlocked"] = new(GameTriggers.MiniGamesUnlocked, GameTriggers.DigGameUnlocked) { Page = MiniGames("dig_game") },
        ["MoneyGunUnlocked"] = new(GameTriggers.MiniGamesUnlocked, GameTriggers.MoneyGunUnlocked) { Page = MiniGames("money_gun") },
        ["SlotsUnlocked"] = new(GameTriggers.MiniGamesUnlocked, GameTriggers.SlotsUnlocked) { Page = MiniGames("slots") },
        ["StoryEvents"] = new()
        {
            Page = new(TovlinViewType.StoryWindowView, typeof(StoryScreenService), "story_event"),
            HasFinger = false,
            Tickets = 1,
        },
        ["StoryUnlocked"] = new(GameTriggers.StoryUnlocked) { Prepare = hub => hub._api.Story.PushAutoStory() },
        ["DailyReward"] =
            new(GameTriggers.DailyRewardUnlocked) { Prepare = hub => hub.OfferDailyReward().Forget("offering the daily reward") },
        ["CrossPromo"] = new(GameTriggers.CrossPromoUnlocked),
        ["CardCollection"] = new(GameTriggers.CardCollectionUnlocked),
        ["AdCascade"] = new(GameTriggers.AdCascadeUnlocked),
        ["DailyTasks"] =
            new(GameTriggers.DailyTasksUnlocked) { Prepare = hub => hub._context.Services.DailyTasks.ResetDailyTasksAfterFtue() },
        ["HealthJoy"] = new(GameTriggers.HealthJoyUnlocked)
        {
            Page = new(TovlinViewType.HealthJoyScreenView, typeof(HealthJoyScreenService), "happiness"),
        },
        ["AdButton"] = new(GameTriggers.AdButtonUnlocked),
        ["IapShopButton"] = new(GameTriggers.IapShopButtonUnlocked),
        ["Gym"] = new(GameTriggers.GymUnlocked),
    };

    /// <summary>Opens a feature, once in a life. Unknown names open nothing.</summary>
    public void UnlockFtue(string trigger)
    {
        if (Unlocks.TryGetValue(trigger, out var unlock))
            Open(unlock).Forget($"opening {trigger}");
    }

    /// <summary>The job that opens something, by the name that its reward writes.</summary>
    public WorkPropertyPrototype? FindOpener(string trigger) => _context.StaticData.Work.Repository.List.Find(work =>
        work.OnStart.Exists(reward => reward.Type == nameof(UnlockFtueReward) && reward.Value?.ToString() == trigger));

    private static Page MiniGames(string tutorial) => new(TovlinViewType.MiniGamesWindowView, typeof(MiniGamesScreenService), tutorial);

    private async Task Open(Unlock unlock)
    {
        if (unlock.Triggers is [.., var own] && _triggerService.IsActivated(own))
            return;

        // Before anything else: a game that is closed meanwhile finds the door open at its next start.
        foreach (var type in unlock.Triggers.Where(type => !_triggerService.IsActivated(type)))
            _triggerService.Invoke(type, removeAfterInvoke: true);
        unlock.Prepare?.Invoke(this);
        if (unlock.Page is not { IsBuilt: true } page)
            return;

        // The next life opens its doors itself.
        var life = _dynamic.Death.DeathCount;
        if (unlock.HasFinger)
            await LeadTo(unlock.Triggers[^1], IsDone);
        await Flow.Until(IsDone);
        if (life != _dynamic.Death.DeathCount)
            return;
        if (unlock.Tickets > 0)
            _context.Services.Currency.Add(CurrencyType.Ticket, unlock.Tickets, notify: true);
        if (unlock.Arrive is { } arrive)
            await arrive(this);
        if (page.Tutorial.Length > 0)
            _context.Services.Tutorial.StartTutorial(page.Tutorial);

        bool IsDone() => IsOpened(page.View) || life != _dynamic.Death.DeathCount;
    }

    /// <summary>Who has found the way by himself needs no finger.</summary>
    private async Task LeadTo(GameTriggerType trigger, Func<bool> isDone)
    {
        await Flow.Until(() => IsFree() || isDone());
        if (isDone())
            return;
        await Reveal();
        if (View is { } view && Doors.First(door => door.OpensBy(trigger.ID)).Part(view).GetInParents<Button>() is { } button)
            await ShowFingerWaitTap(button, isDone);
    }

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

    /// <summary>Cars are sold at the end of the list of jobs.</summary>
    private async Task ShowCars()
    {
        await Flow.Delay(400);
        _context.Services.WorkScreen.ScrollToCar();
        await Flow.Delay(200);
    }

    private async Task OfferDailyReward()
    {
        await Flow.Delay(120_000);
        _context.Services.DailyRewardWindow.DelayedShowIfCanClaim();
    }

    /// <param name="Triggers">What it switches on. The last one is its own: once that is on, there is nothing left to open.</param>
    private sealed record Unlock(params GameTriggerType[] Triggers)
    {
        public Action<FtueHub>? Prepare { get; init; }

        public Page? Page { get; init; }

        /// <summary>Shows the way to the page.</summary>
        public bool HasFinger { get; init; } = true;

        /// <summary>A gift for the first visit.</summary>
        public int Tickets { get; init; }

        /// <summary>What happens at the first visit.</summary>
        public Func<FtueHub, Task>? Arrive { get; init; }
    }

    /// <param name="Service">Who shows it.</param>
    /// <param name="Tutorial">What explains it.</param>
    private sealed record Page(ViewType View, Type Service, string Tutorial)
    {
        public bool IsBuilt => PendingFeatures.IsBuilt(Service);
    }
}
