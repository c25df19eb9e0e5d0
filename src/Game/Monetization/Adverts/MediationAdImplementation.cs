/*
 * Connects the game to an advert provider, with one AdUnits for rewarded adverts and one for
 * interstitials. Init must finish first: it builds both, subscribes to the provider's news and
 * starts it. From then on control comes back through OnNews, which finds the AdUnits of that kind,
 * lets it reload or retry, and raises the events that callers listen to.
 */
using Tovlin.Engine.Services;

namespace Tovlin.Monetization.Adverts;

/// <summary>Keeps an advert of each kind ready, shows it, and tells how that ended.</summary>
public sealed class MediationAdImplementation
{
    private const double NextAfterSeconds = 3;

    /// <summary>
    /// Filled in Init before the subscription, because OnNews looks up the kind without checking
    /// that it is there.
    /// </summary>
    private readonly Dictionary<AdvertKind, AdUnits> _units = [];

    public event Action<AdRewardActionType>? CompleteCallback;

    /// <summary>An advert has been paid for.</summary>
    public event Action<AdvertNews>? CompletePaidCallback;

    /// <summary>One is there; tells what it will bring.</summary>
    public event Action<AdType, double>? OnAdLoaded;

    public bool IsInitialized { get; private set; }

    public bool IsRewardedReady => IsReady(AdvertKind.Rewarded);

    public bool IsInterstitialReady => IsReady(AdvertKind.Interstitial);

    /// <summary>Without another service the town makes its own adverts.</summary>
    public async Task Init(Context context, Action attribution, Action preload)
    {
        var world = World.Current;
        var adverts = world.Outside.Adverts ??= new PracticeAdverts(context);
        var settings = context.StaticData.GeneralSettings;
        _units[AdvertKind.Rewarded] = new(adverts, AdvertKind.Rewarded, settings.RewardedAdUnits);
        _units[AdvertKind.Interstitial] = new(adverts, AdvertKind.Interstitial, settings.InterstitialAdUnits);
        adverts.Happened += OnNews;

        // A null or empty answer leaves the device's country code as it was.
        if (await adverts.Start(world.Device.Id) is { Length: > 0 } country)
            world.Device.CountryCode = country;
        // Set before the two callbacks run, so that readiness checks made from them already reach
        // the units.
        IsInitialized = true;
        attribution();
        preload();
    }

    public void PreloadAds()
    {
        foreach (var units in _units.Values)
            units.Load();
    }

    public void ShowRewardedAd(string placement) => _units[AdvertKind.Rewarded].Show(placement);

    public void ShowInterstitialAd(string placement) => _units[AdvertKind.Interstitial].Show(placement);

    /// <summary>
    /// The flag is tested first: before Init the dictionary is empty and the lookup would throw.
    /// </summary>
    private bool IsReady(AdvertKind kind) => IsInitialized && _units[kind].IsReady;

    /// <summary>
    /// A rewarded advert that is watched and closed reports twice: Success when the reward is
    /// earned, then Hidden on closing. An interstitial earns nothing, so its closing is what counts
    /// as Success.
    /// </summary>
    private void OnNews(AdvertNews news)
    {
        var units = _units[news.Kind];
        switch (news.Step)
        {
            case AdvertStep.Loaded:
                units.OnLoaded();
                OnAdLoaded?.Invoke(news.Kind == AdvertKind.Rewarded ? AdType.REWARDED : AdType.INTERSTITIAL, news.Revenue);
                break;
            case AdvertStep.LoadFailed:
                units.OnLoadFailed();
                break;
            case AdvertStep.DisplayFailed:
                units.StartOver();
                CompleteCallback?.Invoke(AdRewardActionType.Failed);
                break;
            case AdvertStep.RewardEarned:
                CompleteCallback?.Invoke(AdRewardActionType.Success);
                break;
            case AdvertStep.Paid:
                CompletePaidCallback?.Invoke(news);
                break;
            case AdvertStep.Closed:
                units.StartOver(NextAfterSeconds);
                CompleteCallback?.Invoke(news.Kind == AdvertKind.Rewarded ? AdRewardActionType.Hidden : AdRewardActionType.Success);
                break;
        }
    }
}
