using Tovlin.Engine.Services;

namespace Tovlin.Monetization.Ads;

/// <summary>
/// The ad units for one kind of advert. If a unit has no advert, the next one is asked. The last one is asked again and again, at growing
/// intervals.
/// </summary>
public sealed class AdUnits(IAdverts adverts, AdvertKind kind, List<string> units, string defaultUnit, Action<AdvertNews> simulate)
{
    private const double SoonSeconds = 0.1;
    private const int SimulatedLoadMs = 2000;

    private int _retryAttempt;

    /// <summary>For developers: how many of the next attempts to load an advert fail.</summary>
    public int FakeLoadAttempts { get; set; }

    /// <summary>For developers: how many of the next attempts to show an advert fail.</summary>
    public int FakeToDisplay { get; set; }

    /// <summary>The expected revenue of the loaded advert.</summary>
    public double NextPrice { get; private set; }

    public double LastPaidPrice { get; internal set; }

    /// <summary>The unit whose advert is loaded and waits to be shown.</summary>
    public string? Loaded { get; private set; }

    public string? Current { get; private set; } = defaultUnit;

    /// <summary>All units that are followed by another one. The advert service must not retry them by itself.</summary>
    internal IEnumerable<string> AllButLast => units.SkipLast(1);

    internal AdvertKind Kind => kind;

    internal bool IsReady => Current is { } unit && adverts.IsReady(kind, unit);

    internal static double LoadDelay(int attempt) => attempt < 1 ? SoonSeconds : Math.Pow(2, Math.Min(5, attempt));

    internal void Preload()
    {
        Current = units.FirstOrDefault();
        Load();
    }

    internal void Load()
    {
        if (Current is not { } unit)
            return;
        if (FakeLoadAttempts > 0)
        {
            FakeLoadAttempts--;
            After(SimulatedLoadMs, () => simulate(new(kind, unit, AdvertStep.LoadFailed) { ErrorCode = 204, Error = "Simulated no-fill" }));
            return;
        }

        adverts.Load(kind, unit);
    }

    internal void Show(string placement, string customData)
    {
        var unit = Current ?? "";
        if (FakeToDisplay > 0)
        {
            FakeToDisplay--;
            simulate(new(kind, unit, AdvertStep.DisplayFailed, Network: "MockNet")
            {
                Format = kind.ToString().ToUpperInvariant(),
                Details = new("creative123", "", "US", "undefined", "MockDSP", 120, "req-xyz"),
            });
            return;
        }

        Loaded = null;
        adverts.Show(kind, unit, placement, customData);
    }

    internal void OnLoaded(AdvertNews news) => (_retryAttempt, Loaded, NextPrice) = (0, news.Unit, news.Revenue);

    internal void OnLoadFailed()
    {
        var next = units.ElementAtOrDefault(units.IndexOf(Current!) + 1) ?? Current;
        if (next == Current)
            _retryAttempt++;
        Current = next;
        After(LoadDelay(_retryAttempt) * 1000, Load);
    }

    /// <summary>Starts loading again from the first unit, which pays best.</summary>
    internal void StartOver(double seconds = SoonSeconds)
    {
        (Current, _retryAttempt) = (units.FirstOrDefault(), 0);
        After(seconds * 1000, Load);
    }

    private static void After(double milliseconds, Action action)
    {
        Wait().Forget("loading an advert");

        async Task Wait()
        {
            await Flow.RealDelay(milliseconds);
            action();
        }
    }
}
