/*
 * Checks how AdAnalyticsService starts the attribution service and when it passes on changes.
 * SlowAttribution keeps the configuration and the callback for the id, so the test decides when
 * the answer comes. A change that arrives before the id is held back and published once the id is
 * known.
 */
using R3;
using Tovlin.Engine.Services;

namespace Tovlin.Game.Tests.Monetization.Ads;

public sealed class AttributionTests : IDisposable
{
    private readonly FrameOfGame game = new();
    private readonly SlowAttribution service = new();

    public AttributionTests() => game.World.Outside.Attribution = service;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_attribution_service_starts_once_and_reports_changes_only_after_its_first_answer()
    {
        // Without an options object in the scene nothing starts, and this early call must not
        // block a later one.
        AdAnalyticsService.InitAttribution();
        Assert.Empty(service.Starts);

        new SceneObject("Options", game.World.Root).Add<AttributionRuntimeOptions>().analyticsLogLevel = AttributionLogLevel.Suppress;
        AdAnalyticsService.InitAttribution();
        AdAnalyticsService.InitAttribution();
        // Two calls with options present give one start; Single fails on none or on two.
        var config = Assert.Single(service.Starts);
        Assert.True(config.AllowsSuppressingLogs);

        var heard = new List<string?>();
        using var listening = MessageBus.Receive<AnalyticTrafficSourceChange>().Subscribe(change => heard.Add(change.Attribution?.Network));
        // The change comes before the id, so a whole second passes without a message.
        config.OnAttributionChanged!(new() { Network = "poster" });
        game.World.Run(1);
        Assert.Empty(heard);

        // The answer with the id releases the change that was held.
        service.TellId!("42");
        game.World.Run(0.2);
        Assert.Equal(["poster"], heard);
        Assert.Equal(("42", "poster"), (AdAnalyticsService.AttributionAdId, AdAnalyticsService.AttributionData?.Network));
    }

    private sealed class SlowAttribution : IAttribution
    {
        public List<AttributionConfig> Starts { get; } = [];

        public Action<string>? TellId { get; private set; }

        public void Start(AttributionConfig config) => Starts.Add(config);

        public void AskAdId(Action<string> answer) => TellId = answer;

        /// <summary>
        /// Gives no answer, so the "poster" record can only come from the change callback.
        /// </summary>
        public void AskAttribution(Action<AttributionRecord> answer)
        {
        }

        public void TrackAdRevenue(AdRevenueRecord revenue)
        {
        }

        public void Track(string token, IReadOnlyDictionary<string, object?>? parameters, IReadOnlyDictionary<string, object?>? partners)
        {
        }
    }
}
