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

    /// <summary>How a day has ended.</summary>
    private enum Day
    {
        Quiet,
        Shown,
        Story,

        /// <summary>It counts for nothing.</summary>
        Skipped,
    }

    /// <summary>The next story needn't wait for its turn. Writing anything asks for that; reading uses it up.</summary>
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
        BeginAnew();
        context.Events.SaveLoad.LoadAfterDeath += _ => BeginAnew();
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
                break;
        }
    }

    private void BeginAnew()
    {
        (_isFirstLaunch, _freeDays, _jokeDays) = (true, 0, 0);
        (_storyCheckCooldown, _nextStoryWithoutTimer) = (FirstStoryCheckDays, false);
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
            await _services.Warnings.UpdateDangerousWarnings();
            _storyCheckCooldown--;
            if (_storyCheckCooldown <= 0 && _static.Features is { HaveStoryNotifier: true } && !_api.Ui.IsMainScreen)
                PushStoryNotifications();
        }

        if (!_api.Ui.IsMainScreen)
            return Day.Shown;
        _storyCheckCooldown = StoryCheckDays;
        await ShowHero();
        return IsTutorialRun ? Day.Shown : await ShowWindow();
    }

    /// <summary>New things come onto the screen, and the hero says what he has to say.</summary>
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

    /// <summary>The order is the urgency. What a player does meanwhile may switch touch off, so each step asks anew.</summary>
    private async Task<Day> ShowWindow()
    {
        if (IsTouchOn && NextStoryWithoutTimer && await _api.Story.TryShow())
            return Day.Story;
        if (IsTimeForAdvert())
        {
            await _api.Ad.ShowMainScreenInterstitial();
            return Day.Shown;
        }

        if (IsTouchOn && _dynamicData.OfflineIncome.NeedToCheck)
        {
            await _services.OfflineIncome.CheckOfflineTime();
            _freeDays = 0;
        }

        if (IsTouchOn && await _api.Offers.UiUpdate(important: true))
            return Day.Shown;
        if (IsTouchOn && NextEventReady() && await _services.Warnings.Update())
            return Day.Shown;
        if (IsTouchOn && _api.Story.CanShowEventBasedOnLimits() && await _api.Story.TryShow())
            return Day.Story;
        if (IsTouchOn && NextEventReady() && await _api.Offers.UiUpdate(important: false))
            return Day.Shown;
        if (IsTouchOn && await _services.CrossPromoApi.UiUpdate())
            return Day.Shown;
        return IsTouchOn ? await AskPlayer() : Day.Quiet;
    }

    private bool IsTimeForAdvert() =>
        _dynamicData.Ad is { IsInterstitialsAllowed: true, AdsDisabled: false } && _api.Ad.IsTimeToShowInterstitial
            && _api.Ad.IsInterstitialReady;

    /// <summary>What the maker would like to know.</summary>
    private async Task<Day> AskPlayer()
    {
        if (NextEventReady() && _dynamicData.RateUs.IsNeedRate)
        {
            _freeDays = 0;
            _services.RateUsDialog.Show();
            return Day.Skipped;
        }

        if (NextJokeReady())
        {
            _jokeDays = 0;
            return Day.Skipped;
        }

        if (!_services.Feedback.Check())
            return Day.Quiet;
        await _services.Feedback.ShowReview();
        return Day.Shown;
    }
}
