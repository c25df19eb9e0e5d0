using Tovlin.Engine.Services;

namespace Tovlin.Game.Tests.App;

/// <summary>Checks which kind of advert is shown and when, if the player asks for one that pays, and whether the player is paid.</summary>
public sealed class AdHubTests : IDisposable
{
    private const double Never = 1e9;

    private readonly WholeGame game = new();
    private readonly LateAdverts adverts = new();
    private int paid;

    public AdHubTests()
    {
        game.World.Outside.Adverts = adverts;
        game.UntilReady();
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(7.9, 0, "RewardEarned Closed", "Rewarded", 7.9, 1)]
    [InlineData(Never, 0, "DisplayFailed", "Interstitial", 8, 1)]
    [InlineData(Never, 12, "Closed", "Interstitial", 12, 1)]
    [InlineData(0, Never, "Closed", "Rewarded", 0, 0)]
    public void After_eight_seconds_without_a_rewarded_advert_an_interstitial_is_shown_and_pays_even_if_it_fails(
        double rewarded, double interstitial, string end, string shown, double seconds, int expected)
    {
        Ask(rewarded, interstitial, end);
        Wait(seconds + 2.5);
        Assert.Equal((shown, expected), ($"{adverts.Shown}", paid));
        Assert.InRange(adverts.ShownAfter, seconds, seconds + 1);
        Assert.False(game.Context.DynamicData.Ad.IsAdShows);
    }

    [Theory]
    [InlineData(0.012, "DisplayFailed", "Interstitial", 0)]
    [InlineData(0.012, "Closed", "Interstitial", 1)]
    [InlineData(0.010, "RewardEarned Closed", "Rewarded", 1)]
    public void An_interstitial_replaces_a_rewarded_advert_only_if_it_earns_more(double price, string end, string shown, int expected)
    {
        game.Context.StaticData.Features.ReplaceRvToInterByPrice = true;
        (game.Context.DynamicData.Ad.NextRewardedPrice, game.Context.DynamicData.Ad.NextInterstitialPrice) = (0.010, price);
        Ask(0, 0, end);
        Wait(2);
        Assert.Equal((shown, expected), ($"{adverts.Shown}", paid));
    }

    [Fact]
    public void If_no_advert_comes_the_wait_can_be_cancelled_after_nine_seconds_and_ends_after_fifteen()
    {
        Ask(Never, Never, "");
        Wait(8.5);
        Assert.False(MayCancel());
        Wait(1.5);
        Assert.True(MayCancel());

        // A second request is ignored while the first one waits.
        game.Api.Ad.ShowRewardedAd(AdRewardPlacement.bank, () => paid++);
        Wait(4.5);
        Assert.True(game.Context.DynamicData.Ad.IsAdShows);
        Wait(2.5);
        Assert.Equal((false, 0, null), (game.Context.DynamicData.Ad.IsAdShows, paid, adverts.Shown));

        bool MayCancel() => game.World.Registry.Find<CoffeeBreakView>(includeInactive: true)!.Cancel.Object.IsActive;
    }

    /// <summary>Lets the game run in short frames. Its waits can only end with a frame, so long frames would make them longer.</summary>
    private void Wait(double seconds) => game.World.Run(seconds, 0.01);

    /// <summary>Asks for an advert that pays.</summary>
    /// <param name="rewarded">Seconds until a rewarded advert is ready.</param>
    /// <param name="interstitial">Seconds until an interstitial is ready.</param>
    /// <param name="end">What happens to the advert once it is shown: names of <see cref="AdvertStep"/>.</param>
    private void Ask(double rewarded, double interstitial, string end)
    {
        adverts.Begin(game.World.Clock.RealElapsed, rewarded, interstitial, end);
        game.Api.Ad.ShowRewardedAd(AdRewardPlacement.bank, () => paid++);
    }

    /// <summary>Adverts of which each kind is ready from a given time on. An advert ends as soon as it is shown.</summary>
    private sealed class LateAdverts : IAdverts
    {
        private (double Begin, double Rewarded, double Interstitial, string End) plan = (0, Never, Never, "");

        public event Action<AdvertNews>? Happened;

        public AdvertKind? Shown { get; private set; }

        public double ShownAfter { get; private set; }

        private double Now => World.Current.Clock.RealElapsed - plan.Begin;

        public void Begin(double now, double rewarded, double interstitial, string end) => plan = (now, rewarded, interstitial, end);

        public Task<string> Start(string userId, string key) => Task.FromResult("");

        public void Load(AdvertKind kind, string unit)
        {
        }

        public bool IsReady(AdvertKind kind, string unit) => Now >= (kind == AdvertKind.Rewarded ? plan.Rewarded : plan.Interstitial);

        public void Show(AdvertKind kind, string unit, string placement, string data)
        {
            (Shown, ShownAfter) = (kind, Now);
            foreach (var step in plan.End.Split(' '))
                Happened?.Invoke(new(kind, unit, Enum.Parse<AdvertStep>(step)));
        }
    }
}
