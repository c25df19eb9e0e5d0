namespace Tovlin.App.Plugins;

/// <summary>Starts the outside services, each at its place in the start-up.</summary>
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

    /// <summary>
    /// Starts routines, analytics and the developer console first, so that errors of later steps are reported. Doesn't wait for them.
    /// </summary>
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

    /// <summary>
    /// Sets up the game's notification channel, then the service, which checks whether a notification has opened the game.
    /// </summary>
    public async Task InitializePushNotification(TovlinPushNotificationService service)
    {
        await PushNotificationInitializer.Start(Plugins.NotificationManager);
        service.Initialize();
    }
}
