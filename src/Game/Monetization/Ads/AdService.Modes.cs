namespace Tovlin.Monetization.Ads;

/// <content>Switching off adverts, for a time or for good.</content>
public sealed partial class AdService
{
    private static long Now => GameClock.Now.GetUnixTime();

    /// <summary>Switches off the adverts between screens for good.</summary>
    public void BanInterstitial() => _ad.IsInterstitialsAllowed = false;

    /// <summary>Switches off all adverts.</summary>
    /// <param name="seconds">How long adverts are switched off, added to the time that is left; less than 1 means for good.</param>
    public void ActivateNoAds(long seconds)
    {
        if (_ad.NoAdsType.Contains(ENoAdsType.NoAds))
            return;
        if (seconds < 1)
            (_ad.NoAdsType, _ad.NoAdsTimerEnd) = (ENoAdsType.NoAds, 0);
        else
            Prolong(ENoAdsType.NoAdsTimed, ref _ad.NoAdsTimerEnd, seconds);
    }

    /// <summary>Gives the player the rewards of adverts without showing them.</summary>
    /// <inheritdoc cref="ActivateNoAds"/>
    public void ActivateNoRewardAds(long seconds)
    {
        if (_ad.NoAdsType.Contains(ENoAdsType.NoAds))
            return;
        if (seconds < 1)
            (_ad.NoAdsType, _ad.NoRewardAdsTimerEnd) = (_ad.NoAdsType & ~ENoAdsType.NoRewardAdsTimed | ENoAdsType.NoRewardAds, 0);
        else
            Prolong(ENoAdsType.NoRewardAdsTimed, ref _ad.NoRewardAdsTimerEnd, seconds);
    }

    /// <summary>Switches off the adverts between screens.</summary>
    /// <inheritdoc cref="ActivateNoAds"/>
    public void ActivateNoInterstitialAds(long seconds)
    {
        if (_ad.NoAdsType.Contains(ENoAdsType.NoAds))
            return;
        if (seconds < 1)
            (_ad.NoAdsType, _ad.NoInterstitialAdsTimerEnd) =
                (_ad.NoAdsType & ~ENoAdsType.NoInterstitialAdsTimed | ENoAdsType.NoInterstitialAds, 0);
        else
            Prolong(ENoAdsType.NoInterstitialAdsTimed, ref _ad.NoInterstitialAdsTimerEnd, seconds);
    }

    private void Prolong(ENoAdsType mode, ref long end, long seconds)
    {
        _ad.NoAdsType |= mode;
        end = Math.Max(Now, end) + seconds;
    }

    private void EndTimedModes()
    {
        EndWhenOver(ENoAdsType.NoAdsTimed, ref _ad.NoAdsTimerEnd);
        EndWhenOver(ENoAdsType.NoRewardAdsTimed, ref _ad.NoRewardAdsTimerEnd);
        EndWhenOver(ENoAdsType.NoInterstitialAdsTimed, ref _ad.NoInterstitialAdsTimerEnd);
    }

    private void EndWhenOver(ENoAdsType mode, ref long end)
    {
        if (!_ad.NoAdsType.Contains(mode) || Now < end)
            return;
        _ad.NoAdsType &= ~mode;
        end = 0;
    }
}
