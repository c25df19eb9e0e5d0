/*
 * Runs the cycle of loading, showing and reloading for rewarded and interstitial adverts on one
 * advert service. Init creates the units for both kinds and subscribes to the service; showing an
 * advert requires that this has happened. Reports from the service and simulated ones from the
 * units meet in OnNews, which picks the units by kind, lets them schedule the next load and raises
 * the events for callers. Loading and the ready checks wait for IsInitialized.
 */
using Tovlin.Engine.Services;

namespace Tovlin.Monetization.Ads;

/// <summary>The expected revenue of a loaded advert.</summary>
public sealed record AdPrice(AdType Type, double Price);

/// <summary>Keeps an advert of each kind loaded, shows it and reports the result.</summary>
public sealed partial class MediationAdImplementation(Context context)
{
    /// <summary>
    /// Applies after an advert has closed; after a failed display, the much shorter default of
    /// StartOver is used.
    /// </summary>
    private const double NextAfterSeconds = 3;

    // Used until the lists from the settings apply.
    private const string DefaultRewardedUnit = "0000000000000001";
    private const string DefaultInterstitialUnit = "0000000000000002";

    private readonly List<string> _rewardedAdUnits = context.StaticData.GeneralSettings.RewardedAdUnits;
    private readonly List<string> _interstitialAdUnits = context.StaticData.GeneralSettings.InterstitialAdUnits;

    // Only shown to developers: the lists of units are always used, and banners are never loaded.
    private readonly bool _multipleAdUnits = true;
    private readonly string _bannerAdUtinId = "ZTH_ADD_ME_HERE";
    private readonly bool _hasBanner = context.StaticData.Features is { AdBanner: true };

    private IAdverts _adverts = null!;

    /// <summary>
    /// Reports how showing an advert went. One rewarded advert can raise it twice, with Success for
    /// the reward and Hidden for the closing; an interstitial raises Success when it closes.
    /// </summary>
    public event EventHandler<AdRewardActionType>? CompleteCallback;

    /// <summary>Fires when an advert has earned money.</summary>
    public event EventHandler<AdRevenueInfo>? CompletePaidCallback;

    public event EventHandler<AdPrice>? OnAdLoaded;

    public bool IsInitialized { get; private set; }

    /// <summary>Set by <see cref="Init"/>, like <see cref="Interstitial"/>.</summary>
    public AdUnits Rewarded { get; private set; } = null!;

    public AdUnits Interstitial { get; private set; } = null!;

    /// <summary>
    /// IsInitialized is checked first because Rewarded is null until Init has run.
    /// </summary>
    public bool IsRewardedReady => IsInitialized && Rewarded.IsReady;

    public bool IsInterstitialReady => IsInitialized && Interstitial.IsReady;

    public static bool SameAdUnit(string? one, string? other) => one == other;

    /// <summary>Starts the advert service. If none is set, uses <see cref="PracticeAdverts"/>.</summary>
    public async Task Init(Action attribution, Action preload)
    {
        var world = World.Current;
        // The practice service is also stored in the world, so later readers of Outside.Adverts
        // get the same instance.
        _adverts = world.Outside.Adverts ??= new PracticeAdverts(context);
        Rewarded = new(_adverts, AdvertKind.Rewarded, _rewardedAdUnits, DefaultRewardedUnit, OnNews);
        Interstitial = new(_adverts, AdvertKind.Interstitial, _interstitialAdUnits, DefaultInterstitialUnit, OnNews);

        // Lists the units of both kinds in one value: A, B, C and X, Y give "A,B,X".
        _adverts.SetExtraParameter("disable_b2b_ad_unit_ids", string.Join(',', Rewarded.AllButLast.Concat(Interstitial.AllButLast)));
        // Awaited only further below, so that the segment is sent and OnNews subscribed without
        // waiting for the service. The units must exist by then, because OnNews uses them.
        var starting = _adverts.Start(world.Device.Id, BuildInfo.Instance.AdvertsKey);
        SetInitialSegment();
        _adverts.Happened += OnNews;
        // An empty or missing country leaves the region as it is.
        if (await starting is { Length: > 0 } country)
            TelephonyPlugin.Region = country;

        StopAutoRetries(Rewarded);
        StopAutoRetries(Interstitial);
        // Must precede the callbacks, because PreloadAds and the load methods return at once while
        // this is false.
        IsInitialized = true;
        attribution();
        preload();
    }

    /// <summary>
    /// Begins with the first unit of each kind, whereas the load methods below ask whichever unit
    /// is current.
    /// </summary>
    public void PreloadAds()
    {
        if (!IsInitialized)
            return;
        Rewarded.Preload();
        Interstitial.Preload();
    }

    public void LoadRewardedAd()
    {
        if (IsInitialized)
            Rewarded.Load();
    }

    public void LoadInterstitialAd()
    {
        if (IsInitialized)
            Interstitial.Load();
    }

    public void ShowRewardedAd(string placement, string customData) => Rewarded.Show(placement, customData);

    public void ShowInterstitialAd(string placement, string customData) => Interstitial.Show(placement, customData);

    /// <summary>For developers: describes the state of the units for each kind of advert.</summary>
    public string DescribeUnits() => IsInitialized
        ? string.Join("\n\n", new[] { Rewarded, Interstitial }.Select(units =>
            $"{units.Kind}: {(units.IsReady ? "ready" : "not ready")}\nasking {units.Current}, loaded {units.Loaded ?? "nothing"}\n"
            + $"next price {units.NextPrice}, last paid {units.LastPaidPrice}"))
            + $"\n\nSeveral units: {_multipleAdUnits}\nBanner wanted: {_hasBanner}, never loaded from {_bannerAdUtinId}"
        : "The adverts have not started yet.";

    /// <summary>
    /// AdUnits moves on to the next unit itself when one of these fails; only the last unit keeps
    /// the service's own retries.
    /// </summary>
    private void StopAutoRetries(AdUnits units)
    {
        foreach (var unit in units.AllButLast)
            _adverts.SetUnitParameter(units.Kind, unit, "disable_auto_retries", "true");
    }

    private void OnNews(AdvertNews news)
    {
        var isRewarded = news.Kind == AdvertKind.Rewarded;
        var units = isRewarded ? Rewarded : Interstitial;
        switch (news.Step)
        {
            case AdvertStep.Loaded:
                // Comes before the event, so listeners already see the new Loaded and NextPrice.
                units.OnLoaded(news);
                OnAdLoaded?.Invoke(this, new(isRewarded ? AdType.REWARDED : AdType.INTERSTITIAL, news.Revenue));
                break;
            case AdvertStep.LoadFailed:
                // Callers are not told. With units A and B, a failure of A asks B after 0.1
                // seconds; further failures of B ask it again after 2, 4, 8, 16 and then every 32
                // seconds.
                units.OnLoadFailed();
                break;
            case AdvertStep.DisplayFailed:
                // Schedules the next load before the callers hear of the failure.
                units.StartOver();
                CompleteCallback?.Invoke(this, AdRewardActionType.Failed);
                break;
            case AdvertStep.RewardEarned:
                CompleteCallback?.Invoke(this, AdRewardActionType.Success);
                break;
            case AdvertStep.Paid:
                OnPaid(units, news);
                ReportToAttribution(news);
                break;
            case AdvertStep.Closed:
                units.StartOver(NextAfterSeconds);
                // Closing a rewarded advert says nothing about the reward, which RewardEarned
                // reports separately. For an interstitial, closing is the success.
                CompleteCallback?.Invoke(this, isRewarded ? AdRewardActionType.Hidden : AdRewardActionType.Success);
                break;
        }
    }
}
