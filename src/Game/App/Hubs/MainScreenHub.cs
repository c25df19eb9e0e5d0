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

    /// <summary>Days until a player who isn't on the main screen is told that a story waits.</summary>
    private int _storyCheckCooldown;
    private bool _nextStoryWithoutTimer;

    /// <summary>What has come up on a day.</summary>
    private enum DayOutcome
    {
        Quiet,
        Shown,
        Story,

        /// <summary>The day counts neither as quiet nor as busy.</summary>
        Skipped,
    }

    /// <summary>
    /// Whether the next story comes without waiting for its turn. Setting it to any value makes it true; reading it makes it false again.
    /// </summary>
    public bool NextStoryWithoutTimer
    {
        get
        {
            var isAsked = _nextStoryWithoutTimer;
            _nextStoryWithoutTimer = false;
            return isAsked;
        }
        set => _nextStoryWithoutTimer = true;
    }

    private bool IsTouchOn => _dynamicData.Input.Enable;

    private bool IsTutorialRun => _dynamicData.Tutorial.IsTutorialRun;

    public void Init(Context context)
    {
        _dynamicData = context.DynamicData;
        _static = context.StaticData;
        _services = context.Services;
        _api = context.Api;
        ResetCounters();
        context.Events.SaveLoad.LoadAfterDeath += _ => ResetCounters();
    }

    /// <summary>Whether there were enough quiet days for the next story.</summary>
    public bool NextEventReady() => _freeDays >= FreeDaysCondition;

    /// <summary>Whether there were enough quiet days for the hero's next joke.</summary>
    public bool NextJokeReady() => _jokeDays >= JokeDaysCondition;

    /// <summary>Postpones the notice that a story waits, by this many times the usual number of days.</summary>
    public void ResetStoryCheckCondition(float k) => _storyCheckCooldown = (int)(k * StoryCheckDays);

    /// <summary>Shows what is due on this day. The game loop waits for its end before the date moves on.</summary>
    public async Task CheckWindowsDayOnFreeMainMenu()
    {
        switch (await RunDay())
        {
            case DayOutcome.Quiet:
                _freeDays++;
                _jokeDays++;
                break;
            case DayOutcome.Shown:
                _freeDays = 0;
                break;
            case DayOutcome.Story:
                _freeDays = 0;
                _storyCheckCooldown = StoryCheckDays;
                break;
        }
    }

    private void ResetCounters()
    {
        (_isFirstLaunch, _freeDays, _jokeDays) = (true, 0, 0);
        (_storyCheckCooldown, _nextStoryWithoutTimer) = (FirstStoryCheckDays, false);
    }

    private async Task<DayOutcome> RunDay()
    {
        if (_isFirstLaunch)
        {
            _isFirstLaunch = false;
            return DayOutcome.Skipped;
        }

        if (!IsTutorialRun)
        {
            await _services.Warnings.UpdateDangerousWarnings();
            _storyCheckCooldown--;
            if (_storyCheckCooldown <= 0 && _static.Features is { HaveStoryNotifier: true } && !_api.Ui.IsMainScreen)
                PushStoryNotifications();
        }

        if (!_api.Ui.IsMainScreen)
            return DayOutcome.Shown;
        _storyCheckCooldown = StoryCheckDays;
        await ShowHero();
        return IsTutorialRun ? DayOutcome.Shown : await ShowWindow();
    }

    /// <summary>Shows new belongings on the main screen and lets the hero speak.</summary>
    private async Task ShowHero()
    {
        var character = _dynamicData.Character;
        if (character.IsChangePropertyInProcess.Value)
            return;
        await _api.ShowChangeProperty();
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

    /// <summary>
    /// Opens the most urgent window that is due. Each step checks again whether touch is on, because it may have been switched off
    /// meanwhile.
    /// </summary>
    private async Task<DayOutcome> ShowWindow()
    {
        if (IsTouchOn && NextStoryWithoutTimer && await _api.Story.TryShow())
            return DayOutcome.Story;
        if (IsTimeForAdvert())
        {
            await _api.Ad.ShowMainScreenInterstitial();
            return DayOutcome.Shown;
        }

        if (IsTouchOn && _dynamicData.OfflineIncome.NeedToCheck)
        {
            await _services.OfflineIncome.CheckOfflineTime();
            _freeDays = 0;
        }

        if (IsTouchOn && await _api.Offers.UiUpdate(important: true))
            return DayOutcome.Shown;
        if (IsTouchOn && NextEventReady() && await _services.Warnings.Update())
            return DayOutcome.Shown;
        if (IsTouchOn && _api.Story.CanShowEventBasedOnLimits() && await _api.Story.TryShow())
            return DayOutcome.Story;
        if (IsTouchOn && NextEventReady() && await _api.Offers.UiUpdate(important: false))
            return DayOutcome.Shown;
        if (IsTouchOn && await _services.CrossPromoApi.UiUpdate())
            return DayOutcome.Shown;
        return IsTouchOn ? await AskPlayer() : DayOutcome.Quiet;
    }

    private bool IsTimeForAdvert() =>
        _dynamicData.Ad is { IsInterstitialsAllowed: true, AdsDisabled: false } && _api.Ad.IsTimeToShowInterstitial
            && _api.Ad.IsInterstitialReady;

    /// <summary>Asks the player for a rating or for feedback, if it is time.</summary>
    private async Task<DayOutcome> AskPlayer()
    {
        if (NextEventReady() && _dynamicData.RateUs.IsNeedRate)
        {
            _freeDays = 0;
            _services.RateUsDialog.Show();
            return DayOutcome.Skipped;
        }

        // The game shows no joke here; the day only doesn't count as quiet.
        if (NextJokeReady())
        {
            _jokeDays = 0;
            return DayOutcome.Skipped;
        }

        if (!_services.Feedback.Check())
            return DayOutcome.Quiet;
        await _services.Feedback.ShowReview();
        return DayOutcome.Shown;
    }
}
