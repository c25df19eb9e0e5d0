using R3;

namespace Tovlin.Monetization.Ads;

/// <summary>Which kinds of adverts the player has switched off. The save holds the numbers.</summary>
public enum ENoAdsType
{
    None = 0,
    NoAds = 1,
    NoAdsTimed = 2,
    NoRewardAds = 3,
    NoRewardAdsTimed = 4,
    NoInterstitialAds = 5,
    NoInterstitialAdsTimed = 6,
}

public static class ENoAdsTypeExtension
{
    public static bool IsNoAds(this ENoAdsType type) => (type & (ENoAdsType.NoAds | ENoAdsType.NoAdsTimed)) != 0;

    public static bool IsNoAdsFor(this ENoAdsType type, AdType ad) => ad switch
    {
        AdType.REWARDED => type.IsNoRewards(),
        AdType.INTERSTITIAL => type.IsNoInterstitials(),
        _ => type.IsNoAds(),
    };

    /// <summary>Whether the player sees no adverts between screens. Every kind of switching off includes that.</summary>
    public static bool IsNoInterstitials(this ENoAdsType type) => type != ENoAdsType.None;

    /// <summary>Whether the player gets the rewards for adverts without watching any.</summary>
    public static bool IsNoRewards(this ENoAdsType type) => type != ENoAdsType.None;
}

public enum AdType
{
    REWARDED = 0,
    INTERSTITIAL = 1,
}

public static class AdContainer
{
    public sealed class Dynamic
    {
        public bool AdsDisabled;
        public bool IsInterstitialsAllowed;
        public bool IsAdShows;
        public bool IsBannerShowing;

        /// <summary>For developers: rewards are given without an advert.</summary>
        public bool IsDummyWatch;
        public int InterstitialCount;

        /// <summary>How many screens the player can still open before an advert is due.</summary>
        public int InterstitialScreenCounter;

        /// <summary>The seconds until an advert between screens is due.</summary>
        public double InterstitialCooldown;
        public ENoAdsType NoAdsType;
        public long NoAdsTimerEnd;
        public long NoRewardAdsTimerEnd;
        public long NoInterstitialAdsTimerEnd;
        public int RewardsAdsCount;

        /// <summary>The expected revenue of the adverts that are loaded.</summary>
        public double NextRewardedPrice;
        public double NextInterstitialPrice;
    }

    public sealed class Persistent
    {
        public bool IsInterstitialsAllowed = true;
        public ENoAdsType NoAdsType;
        public long NoAdsTimer;
        public long NoRewardAdsTimer;
        public long NoInterstitialAdsTimer;
        public int InterstitialCount;
        public int RewardsAdsCount;
    }

    public sealed class Events
    {
        public Subject<AdType> OnAdWatch = new();
        public Action? OnInterstitialComplete;
    }
}
