using R3;

namespace Tovlin.App.Hubs;

/// <summary>
/// Decides once a day what comes up by itself while the player stands on the main screen: at most one window, the urgent ones
/// first, and the others only after a few quiet days.
/// </summary>
public sealed partial class MainScreenHub : IHub
{
    private const int FreeDaysCondition = 3;
    private const int JokeDaysCondition = 14;
    private const int StoryCheckDays = 15;
    private const int FirstStoryCheckDays = 10;

    private DynamicData _dynamicData = null!;
    private Services _services = null!;
    private GameApi _api = null!;
    private StaticData _static = null!;
    private bool _isFirstLaunch;

    /// <summary>Days in a row on which nothing came up.</summary>
    private int _freeDays;
    private int _jokeDays;

    /// <summary>Days until a player who is elsewhere is told of a story.</summary>
    private int _storyCheckCooldown;
    private bool _nextStoryWithoutTimer;

    /// <summary>Who was seen waiting has made way for somebody more urgent, so he comes in as soon as there is time.</summary>
    private bool _isSomebodyPassedOver;

    /// <summary>How a day has ended.</summary>
    private enum Day
    {
        Quiet,
        Shown,
        Story,

        /// <summary>It counts for nothing.</summary>
        Skipped,
    }

    /// <summary>
    /// The next story needn't wait for its turn. Writing anything asks for that. Reading takes the wish away, so the game itself says
    /// <see cref="TakeWishForStory"/>.
    /// </summary>
    public bool NextStoryWithoutTimer
    {
        get => TakeWishForStory();
        set => _nextStoryWithoutTimer = true;
    }

    private bool IsTouchOn => _dynamicData.Input.Enable;

    /// <summary>Nobody walks in on a player who has just come back, and may be reaching for the next door.</summary>
    private bool IsAtRest => _freeDays > 0;

    /// <summary>Whoever doesn't come now never will, so he waits until the player is at home.</summary>
    private bool IsLastEvening => _services.PlayerInfo.DaysLeft <= 1;

    private bool IsTimeForGuest =>
        !_api.Story.HasJustHadVisitor && _api.Story.CanShowEventBasedOnLimits();

    private bool IsTutorialRun => _dynamicData.Tutorial.IsTutorialRun;

    public void Init(Context context)
    {
        _dynamicData = context.DynamicData;
        _static = context.StaticData;
        _services = context.Services;
        _api = context.Api;
        BeginAnew();
        context.Events.SaveLoad.LoadAfterDeath += _ => BeginAnew();
        context.Events.Properties.OnAnyPropertyChanged.Where(IsLoss).Subscribe(_ => _lastLoss = _dynamicData.Cycle.CurrentDate);
        context.Events.PlayerInfo.AgeLeftChanged.Subscribe(_ => NoticeLostTime());
    }

    public bool NextEventReady() => _freeDays >= FreeDaysCondition;

    public bool NextJokeReady() => _jokeDays >= JokeDaysCondition;

    public void ResetStoryCheckCondition(float k) => _storyCheckCooldown = (int)(k * StoryCheckDays);

    /// <summary>The game loop waits for the end of it before the date moves on.</summary>
    public async Task CheckWindowsDayOnFreeMainMenu()
    {
        switch (await RunDay())
        {
            case Day.Quiet:
                _freeDays++;
                _jokeDays++;
                break;
            case Day.Shown:
                _freeDays = 0;
                break;
            case Day.Story:
                _freeDays = 0;
                _storyCheckCooldown = StoryCheckDays;
                _secondsInMoments = 0;
                break;
        }
    }

    private void BeginAnew()
    {
        (_lastLoss, _endOfLife) = (default, default);
        (_isFirstLaunch, _freeDays, _jokeDays, _makersLastWord) = (true, 0, 0, default);
        (_storyCheckCooldown, _nextStoryWithoutTimer, _isSomebodyPassedOver) = (FirstStoryCheckDays, false, false);
        (_secondsWithReward, _secondsInMoments) = (0, 0);
    }

    /// <summary>Tells whether a story was asked for. Each wish is granted once.</summary>
    private bool TakeWishForStory()
    {
        var isAsked = _nextStoryWithoutTimer;
        _nextStoryWithoutTimer = false;
        return isAsked;
    }

    private async Task<Day> RunDay()
    {
        if (_isFirstLaunch)
        {
            _isFirstLaunch = false;
            return Day.Skipped;
        }

        if (!IsTutorialRun)
        {
            var isWarned = await Warn();
            _storyCheckCooldown--;
            if (_storyCheckCooldown <= 0 && _static.Features is { HaveStoryNotifier: true } && !_api.Ui.IsMainScreen)
                PushStoryNotifications();
            if (isWarned)
                return Day.Shown;
        }

        var (page, life) = (_api.Ui.Current, _dynamicData.GameApi.Life);
        var isCalledAway = !_api.Ui.IsMainScreen;
        CountMoments(isAtHome: !isCalledAway);
        if (isCalledAway && !await MakeRoomForGuest())
            return Day.Shown;
        _storyCheckCooldown = StoryCheckDays;
        await ShowHero();
        var day = IsTutorialRun ? Day.Shown : await ShowWindow();
        if (isCalledAway && day == Day.Story && _api.Ui.IsMainScreen && !IsTutorialRun && !life.IsCancellationRequested)
            GoBackTo(page);
        return day;
    }

    /// <summary>He was in the middle of something when the guest came.</summary>
    private void GoBackTo(ViewType page) =>
        _services.List.OfType<BaseScreenService2>().FirstOrDefault(screen => screen.ViewType.Equals(page))?.ShowImpl();

    /// <summary>Who has only this day can't be put off by staying in a shop. A bill is paid with what the hero has then.</summary>
    private async Task<bool> MakeRoomForGuest()
    {
        if (!IsTouchOn || IsTutorialRun || !_api.Ui.CanLeavePages
            || !await _api.Ui.LeavePages())
            return false;
        NextStoryWithoutTimer = true;
        return true;
    }

    /// <summary>Nobody loses time by reading. Returns whether there was something to read, so that nothing else follows at once.</summary>
    private async Task<bool> Warn()
    {
        var flags = _dynamicData.Warnings;
        var knewOfMoney = flags.SoonBankruptShowedInThisMonth;
        var speed = _dynamicData.TimeManagement.CurrentState;
        var isWarned = await _services.Warnings.UpdateDangerousWarnings();
        if (isWarned)
        {
            await _services.ConfirmDialog.WaitFor(ShowProcessType.Hidden);
            await _services.Warnings.WhileHeChoosesCare();

            // The danger has slowed time down. Who has read of it goes on as he likes it, if he still may.
            if (speed == TimeState.SpeedUp && _dynamicData.TimeManagement.TimeFeature.IsAvailable())
                _services.TimeManagement.SetTimeSpeed(speed);
        }

        return isWarned || (flags.SoonBankruptShowedInThisMonth && !knewOfMoney);
    }

    /// <summary>New things come onto the screen, and the hero says what he has to say.</summary>
    private async Task ShowHero()
    {
        var character = _dynamicData.Character;
        if (character.IsChangePropertyInProcess.Value)
            return;
        await _api.ShowChangeProperty();
        await _services.MainScreenService.CatchUpOnFeast();
        CheckPlayerPhrases();
        if (character.NextCharacterMainMenuDialog.Count == 0 || character.IsPhraseInProcess.Value)
            return;
        character.IsPhraseInProcess.Value = true;
        Speak().Forget("letting the hero speak");

        async Task Speak()
        {
            try
            {
                await _api.ShowCharacterDialog();
            }
            finally
            {
                character.IsPhraseInProcess.Value = false;
            }
        }
    }

    /// <summary>The order is the urgency. What a player does meanwhile may switch touch off, so each step asks anew.</summary>
    private async Task<Day> ShowWindow()
    {
        // These words don't come twice, and a visitor's would cover them.
        if (_dynamicData.Character.SpokenPhrase is { Type: PhraseType.Custom })
            return Day.Skipped;
        var hasTime = !_api.Story.HasJustHadVisitor && !IsHisMoment;
        if (hasTime && _isSomebodyPassedOver)
            (_nextStoryWithoutTimer, _isSomebodyPassedOver) = (true, false);
        if (IsTouchOn && TakeWishForStory() && await ReceiveGuest() is { } visit)
            return visit;
        if (IsOpenToOffers && IsTimeForAdvert())
        {
            await _api.Ad.ShowMainScreenInterstitial();
            return Day.Shown;
        }

        if (IsTouchOn && _dynamicData.OfflineIncome.NeedToCheck)
        {
            await _services.OfflineIncome.CheckOfflineTime();
            _freeDays = 0;
        }

        if (IsTouchOn && IsAtRest && IsOpenToOffers && IsMakersTurn && await _api.Offers.UiUpdate(important: true))
            return EndMakersWord();
        if (IsTouchOn && NextEventReady() && await _services.Warnings.Update())
        {
            // Nobody loses time by reading.
            await _services.ConfirmDialog.WaitFor(ShowProcessType.Hidden);
            return Day.Shown;
        }

        if (IsTouchOn && IsAtRest && IsTimeForGuest && await ReceiveGuest() is { } day)
            return day;
        return IsTouchOn && !IsTaken && IsMakersTurn ? await OfferOrAsk() : Day.Quiet;
    }

    /// <summary>None when nobody has come.</summary>
    private async Task<Day?> ReceiveGuest()
    {
        if (await _api.Story.Knock() || IsLastEvening)
            return await _api.Story.TryShow() ? Day.Story : null;

        // Who still waits comes in as soon as the player is back and has a moment for him.
        _isSomebodyPassedOver |= _dynamicData.StoryEvents.ShowQueue.Count > 0;
        return Day.Shown;
    }
}
