namespace Tovlin.App.Hubs;

/// <summary>Switches kinds of adverts on and off, and shows the banner.</summary>
public sealed partial class AdHub
{
    private const int DaysBeforeBanner = 15;

    private static readonly HashSet<ViewType> _bannerScreens =
    [
        TovlinViewType.MainScreenView,
        TovlinViewType.EnvironmentScreenWindowView,
        TovlinViewType.WorkMarketWindowView,
        TovlinViewType.WorkScreenWindowView,
        TovlinViewType.EducationWindowView,
    ];

    /// <param name="time">How long, in seconds; less than 1 means for good.</param>
    public void MakeNoAds(int time)
    {
        _adService.ActivateNoAds(time);
        if (time == ForGood)
            RemoveBanner();
    }

    /// <inheritdoc cref="MakeNoAds"/>
    public void MakeNoRewardsAds(int time)
    {
        _adService.ActivateNoRewardAds(time);
        HideBanner();
    }

    /// <inheritdoc cref="MakeNoAds"/>
    public void MakeNoInterstitialAds(int time)
    {
        _adService.ActivateNoInterstitialAds(time);
        HideBanner();
    }

    /// <summary>Switches off the adverts between screens for good, with the offers that sell this, and the banner.</summary>
    public void BanInterstitial()
    {
        _adService.BanInterstitial();
        _api.Offers.ResetAllNoInterstitial();
        RemoveBanner();
    }

    /// <summary>Allows adverts again. The next screen may already show one.</summary>
    public void AdsOn()
    {
        _ad.AdsDisabled = false;
        _ad.InterstitialScreenCounter = 0;
    }

    /// <summary>Has no effect, because only the player's segment decides how often adverts come between screens.</summary>
    public void IncreaseTimeToNextInterstitial() => _adService.IncreaseTimeToNextInterstitial(
        Settings.InterstitialTimerAfterDangerousWindows, Settings.InterstitialScreensAfterDangerousWindows);

    public void ShowBanner()
    {
        if (_ad.IsBannerShowing)
            return;
        _ad.IsBannerShowing = true;
        _adService.ShowBanner();
        _services.MainScreenService.ShowAdBanner();
    }

    /// <summary>Hides the banner. Its room on the main screen stays free for the next one.</summary>
    public void HideBanner()
    {
        if (!_ad.IsBannerShowing)
            return;
        _ad.IsBannerShowing = false;
        _adService.HideBanner();
    }

    /// <summary>Shows the banner, except to beginners.</summary>
    public void OnBannerShow()
    {
        if (_ad.InterstitialCount > 0 && _context.DynamicData.Cycle.DayGoneFromStart > DaysBeforeBanner)
            ShowBanner();
    }

    public void OnBannerHide() => HideBanner();

    /// <summary>Hides the banner and gives its room back to the main screen.</summary>
    public void RemoveBanner()
    {
        HideBanner();
        _services.MainScreenService.HideAdBanner();
    }

    /// <summary>Counts an opened screen towards the next advert, if this kind of screen counts.</summary>
    public void TryTickInterstitialScreen(ViewType viewType)
    {
        if (viewType.IsAdCounterScreen())
            _adService.InterstitialTimerTick();
    }

    private void UpdateBanner(ViewType viewType)
    {
        if (Features is not { AdBanner: true })
            return;
        if (!_ad.IsInterstitialsAllowed || _ad.NoAdsType.IsNoInterstitials() || !_bannerScreens.Contains(viewType))
            OnBannerHide();
        else
            OnBannerShow();
    }
}
