namespace Tovlin.App.Plugins;

/// <summary>Starts the advert service and keeps it.</summary>
public static class MediationInitializer
{
    /// <summary>How long the start-up waits for the advert service at most.</summary>
    private const int TimeoutMs = 5000;

    public static MediationAdImplementation Instance => Kept.Mediation ?? throw new InvalidOperationException("Adverts were not set up");

    public static bool IsInitialized => Kept.Mediation is { IsInitialized: true };

    private static Holder Kept => World.Current.Slot<Holder>();

    /// <param name="context">The running game.</param>
    /// <param name="startAttribution">Called first when the service is ready.</param>
    /// <param name="preloadAds">Called after <paramref name="startAttribution"/>.</param>
    public static async Task Init(Context context, Action startAttribution, Action preloadAds)
    {
        Kept.Mediation ??= new(context);
        var ready = Instance.Init(startAttribution, preloadAds);
        if (await Task.WhenAny(ready, Flow.RealDelay(TimeoutMs)) != ready)
            Log.Warn("Adverts are not ready yet; the game starts without waiting for them");
        ready.Forget("setting up adverts");
    }

    public static void PreloadAds() => Instance.PreloadAds();

    private sealed class Holder
    {
        public MediationAdImplementation? Mediation { get; set; }
    }
}
