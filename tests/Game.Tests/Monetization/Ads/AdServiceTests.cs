/*
 * Tests AdService and MediationAdImplementation without a real advert network. ScriptedAdverts
 * stands in for the network: it records what it is given and raises Happened when it loads or when
 * a test calls Tell. Most tests call Begin first, which adds the rewarded units and initialises
 * the mediation, then show an advert, tell its news and step the world. The step matters because
 * results reach the caller at the end of the frame, not inside Tell.
 */
using R3;
using Tovlin.Engine.Services;

namespace Tovlin.Game.Tests.Monetization.Ads;

public sealed class AdServiceTests : IDisposable
{
    private readonly FrameOfGame game = new();
    private readonly ScriptedAdverts adverts = new();
    private readonly MediationAdImplementation mediation;
    private readonly AdService service;

    public AdServiceTests()
    {
        // The scripted network is in place before the mediation and the service are built on the
        // same context.
        game.World.Outside.Adverts = adverts;
        game.Context.StaticData.GeneralSettings.InterstitialAdUnits = ["between"];
        mediation = new(game.Context);
        service = new(game.Context, mediation, game.Context.Services.Analytic);
    }

    private AdContainer.Dynamic Ad => game.Context.DynamicData.Ad;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// After a, b and c have failed once, c is asked again after 2, 4, 8, 16, 32 and 32 seconds:
    /// the wait doubles up to 32. The seventh retry would fall at 126, beyond the 120 seconds
    /// played.
    /// </summary>
    [Fact]
    public void Each_ad_unit_is_asked_once_and_the_last_one_again_at_growing_intervals()
    {
        Begin("a", "b", "c");
        var asked = new List<string>();
        var begin = game.World.Clock.RealElapsed;
        adverts.Loading = unit => asked.Add($"{unit}{game.World.Clock.RealElapsed - begin:0}");
        // Set after Begin, so initialisation succeeds and the failures start with the preload
        // below.
        adverts.HasNone = true;
        mediation.PreloadAds();
        game.World.Run(120, 0.05);
        // The interstitial unit also starts with a letter below 'd', so it has to be filtered out
        // by its whole name.
        Assert.Equal("a0 b0 c0 c2 c6 c14 c30 c62 c94",
            string.Join(' ', asked.Where(unit => unit[0] < 'd' && !unit.StartsWith("between", StringComparison.Ordinal))));
    }

    /// <summary>
    /// Closing after the reward gives one Success, but closing first gives Hidden, and a reward
    /// that comes later still adds a Success. The watch event fires once for each result, even for
    /// Failed.
    /// </summary>
    [Theory]
    [InlineData("RewardEarned Closed", "Success", 1)]
    [InlineData("Closed", "Hidden", 1)]
    [InlineData("Closed RewardEarned", "Hidden Success", 2)]
    [InlineData("DisplayFailed", "Failed", 1)]
    [InlineData("RewardEarned Closed RewardEarned", "Success Success", 2)]
    public void The_caller_gets_the_result_of_an_advert_at_the_end_of_the_frame(string news, string expected, int watched)
    {
        Begin("a");
        var (heard, count) = (new List<AdRewardActionType>(), 0);
        using var watch = game.Context.Events.Ad.OnAdWatch.Subscribe(_ => count++);
        Assert.True(service.ShowImpl(heard.Add, "bank", AdType.REWARDED, replaced: false));
        adverts.Tell(AdvertKind.Rewarded, news);
        // The news has been told but no frame has ended, so nothing may have reached the caller
        // yet.
        Assert.Empty(heard);
        game.World.Step();
        Assert.Equal(expected, string.Join(' ', heard));
        Assert.Equal(watched, count);
    }

    /// <summary>
    /// With replaced set, the advert raises the rewarded count and leaves the interstitial count at
    /// 0. The cooldown is therefore the 90 of the after-rewarded list, not 60, while the screen
    /// counter still takes 7 from the segment.
    /// </summary>
    [Fact]
    public void An_interstitial_that_replaces_a_rewarded_advert_counts_as_a_rewarded_one()
    {
        Begin("a");
        game.Context.StaticData.GeneralSettings.MonetizationSegments =
            [new() { InterstitialScreensCount = [7], InterstitialCooldown = [60], InterstitialAfterRewardedCooldown = [90] }];
        game.Context.Events.SaveLoad.OnGameStart!();
        service.ShowImpl(_ => { }, "bank", AdType.INTERSTITIAL, replaced: true);
        adverts.Tell(AdvertKind.Interstitial, "Paid Closed");
        game.World.Step();
        Assert.Equal((0, 1, 90, 7), (Ad.InterstitialCount, Ad.RewardsAdsCount, Ad.InterstitialCooldown, Ad.InterstitialScreenCounter));
    }

    /// <summary>
    /// Begin is left out on purpose: the scripted network would call itself ready, but the
    /// mediation has not been initialised. The refusal shows at once in the return value, the
    /// Failed result only after the step.
    /// </summary>
    [Fact]
    public void If_no_advert_is_ready_the_request_fails_at_the_end_of_the_frame()
    {
        var heard = AdRewardActionType.None;
        Assert.False(service.ShowImpl(result => heard = result, "bank", AdType.REWARDED, replaced: false));
        game.World.Step();
        Assert.Equal(AdRewardActionType.Failed, heard);
    }

    /// <summary>
    /// Equal kinds add up: 3600 and 3600 leave 7200 seconds. A zero for all adverts gives type 1
    /// with no time left, and a later 60 changes neither. All for 60 and then rewards for 60 gives
    /// type 6 with 60 seconds, not 120.
    /// </summary>
    [Theory]
    [InlineData("all 3600, all 3600", 2, 7200)]
    [InlineData("all 3600, all 0", 1, 0)]
    [InlineData("rewards 60, all 0, all 60", 1, 0)]
    [InlineData("all 60, rewards 60", 6, 60)]
    public void Times_without_adverts_add_up(string steps, int type, long secondsLeft)
    {
        foreach (var step in steps.Split(", ").Select(text => text.Split(' ')))
        {
            if (step[0] == "all")
                service.ActivateNoAds(long.Parse(step[1], System.Globalization.CultureInfo.InvariantCulture));
            else
                service.ActivateNoRewardAds(long.Parse(step[1], System.Globalization.CultureInfo.InvariantCulture));
        }

        Assert.Equal((ENoAdsType)type, Ad.NoAdsType);
        // The end of the timer is compared as whole seconds since the Unix epoch on the local
        // clock, hence the tolerance of one second below.
        var now = (long)(game.World.Clock.LocalNow - DateTime.UnixEpoch).TotalSeconds;
        Assert.Equal(secondsLeft, Math.Max(0, Ad.NoAdsTimerEnd - now), 1.0);
    }

    /// <summary>
    /// A segment's revenue is its upper limit, and the limit itself still belongs to it: 0.003
    /// falls in "1", 0.05 in "2". Above both limits comes "top", whose -1 means no limit. "top" and
    /// "none" are stored, but no segment is passed to the network.
    /// </summary>
    [Theory]
    [InlineData(0.003, "1", 1)]
    [InlineData(0.05, "2", 2)]
    [InlineData(0.2, "top", null)]
    [InlineData(0, "none", null)]
    public void The_revenue_of_an_advert_decides_the_segment_of_the_player(double revenue, string stored, int? told)
    {
        game.Context.StaticData.GeneralSettings.AndroidAdSDKRevenueSegments.AddRange(
            [new() { Id = "top", Revenue = -1 }, new() { Id = "2", Revenue = 0.05 }, new() { Id = "1", Revenue = 0.01 }]);
        Begin("a");
        mediation.InitRevenueSegments();
        adverts.Tell(AdvertKind.Rewarded, "Paid", revenue);
        Assert.Equal((stored, told), (game.World.Preferences.GetText("AdSdkSegment"), adverts.Segment));

        // Clears the record and builds a second mediation, as after a restart; its Init must pass
        // on the stored segment without new revenue.
        adverts.Segment = null;
        new MediationAdImplementation(game.Context).Init(() => { }, () => { });
        Assert.Equal(told, adverts.Segment);
    }

    /// <summary>
    /// A revenue of 0.02 passes without complaint, while 1.0 is logged twice.
    /// </summary>
    [Theory]
    [InlineData(0.02, 0)]
    [InlineData(1.0, 2)]
    public void An_advert_gets_the_data_of_the_player_and_a_faked_revenue_is_logged(double revenue, int complaints)
    {
        Begin("a", "b");
        game.Context.Events.SaveLoad.OnGameStart!();
        service.ShowImpl(_ => { }, "bank", AdType.REWARDED, replaced: false);
        adverts.Tell(AdvertKind.Rewarded, "Paid", revenue);
        game.World.Run(1);

        // Only the end of the data is compared. The closing quotes set the indentation that the
        // raw string drops, so moving them changes the expected text.
        Assert.EndsWith("""
            "segment":"Default","paying":0,"session_number":1}
            """, adverts.Data);
        // Of the units a and b, only a is named in the parameter.
        Assert.Equal("disable_b2b_ad_unit_ids=a", adverts.Extra);
        Assert.Equal(complaints, game.Lines.Count(line => line.Exception?.Message == "Cheater try watch ad"));
    }

    /// <summary>
    /// The last listed segment that fits is chosen. The country is compared without regard to case,
    /// and an unknown country rules nothing out, so an empty code gets "german". A player without
    /// purchases cannot get a segment marked Iap.
    /// </summary>
    [Theory]
    [InlineData("de", false, "german")]
    [InlineData("", false, "german")]
    [InlineData("FR", false, "all")]
    [InlineData("FR", true, "buyer")]
    [InlineData("US", true, "american buyer")]
    public void The_segment_depends_on_the_country_and_on_purchases(string country, bool hasPaid, string expected)
    {
        game.Context.StaticData.GeneralSettings.MonetizationSegments =
        [
            new() { Id = "all" }, new() { Id = "german", Country = "AT,DE" },
            new() { Id = "buyer", Iap = true }, new() { Id = "american buyer", Iap = true, Country = "US" },
        ];
        game.World.Device.CountryCode = country;
        game.Context.DynamicData.IAP.TransactionHistory = hasPaid ? ["one"] : [];
        Assert.Equal(expected, service.SegmentBy().Id);
    }

    /// <summary>
    /// Units must be added before Init. The assertion stops a test here if the ready callback has
    /// not come within 0.2 seconds.
    /// </summary>
    private void Begin(params List<string> units)
    {
        game.Context.StaticData.GeneralSettings.RewardedAdUnits.AddRange(units);
        var isReady = false;
        mediation.Init(() => { }, () => isReady = true);
        game.World.Run(0.2);
        Assert.True(isReady);
    }

    /// <summary>Adverts that load and report what a test tells them to.</summary>
    private sealed class ScriptedAdverts : IAdverts
    {
        public event Action<AdvertNews>? Happened;

        public Action<string>? Loading { get; set; }

        public bool HasNone { get; set; }

        public string Data { get; private set; } = "";

        public string Extra { get; private set; } = "";

        public int? Segment { get; set; }

        public Task<string> Start(string userId, string key) => Task.FromResult("");

        /// <summary>
        /// Answers inside the call itself, after the Loading hook, so a test sees the request
        /// before its outcome.
        /// </summary>
        public void Load(AdvertKind kind, string unit)
        {
            Loading?.Invoke(unit);
            Happened?.Invoke(new(kind, unit, HasNone ? AdvertStep.LoadFailed : AdvertStep.Loaded));
        }

        public bool IsReady(AdvertKind kind, string unit) => !HasNone;

        public void Show(AdvertKind kind, string unit, string placement, string data) => Data = data;

        /// <summary>
        /// Keeps just the latest parameter; an earlier one is overwritten.
        /// </summary>
        public void SetExtraParameter(string name, string value) => Extra = $"{name}={value}";

        public void SetSegment(int key, IReadOnlyList<int> values) => Segment = key;

        /// <summary>
        /// Raises one event for each word, in order and all with the same revenue. The words must
        /// be names of AdvertStep, or parsing throws. Rewarded news is told for unit "a", so tests
        /// that use it begin with that unit.
        /// </summary>
        public void Tell(AdvertKind kind, string steps, double revenue = 0.02)
        {
            foreach (var step in steps.Split(' '))
                Happened?.Invoke(new(kind, kind == AdvertKind.Rewarded ? "a" : "between", Enum.Parse<AdvertStep>(step), revenue));
        }
    }
}
