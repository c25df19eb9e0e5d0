namespace Tovlin.App.Plugins;

/// <summary>Brings up the outside services at their places in the start-up.</summary>
public sealed class PluginsSetup
{
    private PluginsSettings? _plugins;

    private PluginsSettings Plugins => _plugins ??= World.Current.Resources.Config<PluginsSettings>("PluginsSettings")
        ?? throw new InvalidOperationException("The settings of the plug-ins are missing");

    public static void InitializeAttribution()
    {
        using (StartupTrace.Scope("PluginsSetup.InitializeAttribution"))
            AdAnalyticsService.InitAttribution();
        StartupTrace.Mark("PluginsSetup.AttributionInitialized");
    }

    /// <summary>What must be there before anything else may fail. Nothing of it is waited for.</summary>
    public Task Setup(Context context)
    {
        _ = context;
        using var whole = StartupTrace.Scope("PluginsSetup.Setup");
        var plugins = Plugins;
        using (StartupTrace.Scope(nameof(MainThreadDispatcherInitializer)))
            MainThreadDispatcherInitializer.Start();
        using (StartupTrace.Scope(nameof(AppAnalyticsInitializer)))
            AppAnalyticsInitializer.StartAppAnalytics();
        using (StartupTrace.Scope(nameof(DeveloperConsoleInitializer)))
            DeveloperConsoleInitializer.Start(plugins.DeveloperConsole, plugins.DeveloperConsoleEnabled.Value);
        return Task.CompletedTask;
    }

    public async Task InitMediation(Context context)
    {
        using (StartupTrace.Scope("PluginsSetup.InitMediation"))
            await MediationInitializer.Init(context, InitializeAttribution, MediationInitializer.PreloadAds);
        StartupTrace.Mark("PluginsSetup.MediationInitialized");
    }

    /// <summary>Announces the game's channel and lets the service look at what opened the game.</summary>
    public async Task InitializePushNotification(TovlinPushNotificationService service)
    {
        await PushNotificationInitializer.Start(Plugins.NotificationManager);
        service.Initialize();
    }
}
