namespace Tovlin.App.Plugins;

/// <summary>Brings up the outside services at their places in the start-up. None of them can keep the game from starting.</summary>
public sealed class PluginsSetup
{
    /// <summary>Longer than this nobody waits for adverts.</summary>
    private const int AdvertsPatienceMs = 5000;

    public static MediationAdImplementation Mediation => World.Current.Slot<Instances>().Mediation;

    public async Task InitMediation(Context context)
    {
        var mediation = World.Current.Slot<Instances>().Mediation = new();
        var ready = mediation.Init(context, InitializeAttribution, mediation.PreloadAds);
        if (await Task.WhenAny(ready, Flow.RealDelay(AdvertsPatienceMs)) != ready)
            Log.Warn("Adverts are not ready yet; the game starts without waiting for them");
        ready.Forget("setting up adverts");
    }

    /// <summary>Announces the game's channel and lets the service look at what opened the game.</summary>
    public async Task InitializePushNotification(TovlinPushNotificationService service)
    {
        await PushNotificationInitializer.Start();
        service.Initialize();
    }

    private static void InitializeAttribution() => World.Current.Outside.Attribution.Start();

    private sealed class Instances
    {
        public MediationAdImplementation Mediation { get; set; } = new();
    }
}
