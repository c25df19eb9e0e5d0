using System.Globalization;
using Tovlin.Core.Utils.Internet;

namespace Tovlin.App;

/// <summary>Starts the game, and gives the running game to parts of the scene that aren't handed it.</summary>
public sealed class ApplicationRoot
{
    private const int LoadSteps = 6;
    private const float ConnectionCheckSeconds = 5;

    /// <summary>
    /// The first level of the phone system that asks the player for permission to send notifications. A desktop counts as 0.
    /// </summary>
    private const int FirstLevelThatAsks = 33;

    private Context? _context;

    /// <summary>The data of the running game; null before the start-up.</summary>
    public static Context? Context
    {
        get => World.Current.Slot<Running>().Context;
        set => World.Current.Slot<Running>().Context = value;
    }

    /// <summary>The events of the game that this root has started; null before the start-up.</summary>
    public Events? Events => _context?.Events;

    /// <summary>
    /// Loads the game, shows the saved life and lets it go on. If a step fails, the game starts again with the save before; without one,
    /// the loading window tells the player.
    /// </summary>
    public Task Run()
    {
        StartupTrace.Mark("ApplicationRoot.Run");

        // Set outside of the asynchronous method: a culture that is set inside one is lost at its end.
        InstallCulture();
        return Start();
    }

    private async Task Start()
    {
        var world = World.Current;
        world.CalmFrameRate = 24;
        world.PacesFrames = false;
        var context = _context = new Context();
        var api = context.Api = new(context);
        Context = context;
        var loadingWindow = new LoadingWindowService();
        loadingWindow.Init();
        loadingWindow.Show();
        try
        {
            await Load(context, api, loadingWindow, world);
        }
        catch
        {
            if (!world.TryOlderPreferences())
                loadingWindow.ShowFailure();
            throw;
        }
        finally
        {
            world.PacesFrames = true;
        }

        await SetUpNotifications(context);
    }

    private static async Task Load(Context context, GameApi api, LoadingWindowService loadingWindow, World world)
    {
        // Two frames, so that the loading window is on the screen before the work begins. The later waits let it redraw.
        await Flow.Frames(2);
        using (StartupTrace.Scope("ServerInstaller.Install"))
            new ServerInstaller().Install();
        await Flow.NextFrame();
        await StartupTrace.Traced("LoadStaticData", () => LoadStaticData(api.StaticData, context));

        var plugins = new PluginsSetup();
        await StartupTrace.Traced("Plugins", () => plugins.Setup(context));
        var localization = new LocalizationService(context);
        await StartupTrace.Traced("Localization", localization.Init);
        await ShowIdfaPopupsSafely(world.Input);
        await StartupTrace.Traced("Mediation", () => plugins.InitMediation(context));
        await Flow.NextFrame();
        await PreloadRemoteAsset();
        await Flow.NextFrame();

        using (StartupTrace.Scope("CreateServices"))
            api.CreateServices(loadingWindow, MediationInitializer.Instance, localization, world.Input);
        await Flow.NextFrame();
        await RunLoadSteps(api);

        InternetReachabilityService.Address = api.StaticData.Config.ReachabilityUrl;
        InternetReachabilityService.SetAutoCheckConnection(true, ConnectionCheckSeconds);
        using (StartupTrace.Scope("SaveService.Initialize"))
            api.PersistentData.Initialize();
        await StartupTrace.Traced(
            "UpdateGame", () => new GameVersionService(context, new MigrationManager()).UpdateGame(api.PersistentData));
        await Flow.NextFrame();
        using (StartupTrace.Scope("PlatformSignIn"))
            context.Services.PlatformManager.SignIn();
        WaitPlatformSignInInBackground(context.Services.PlatformManager).Forget("waiting for the platform's account");
        await InitializeSteps(context.DynamicData.Loading);
        await StartupTrace.Traced("GameApi.Run", api.Run);
    }

    private static async Task LoadStaticData(StaticDataService tables, Context context)
    {
        context.StaticData.DeviceInfo = new DeviceInfoManager().GetDeviceInfo();
        await StartupTrace.Traced("TryUpdateBalance", () => tables.TryUpdateBalance(context.DynamicData));
        await tables.Load();
    }

    /// <summary>Does nothing: all assets ship with the game.</summary>
    private static Task PreloadRemoteAsset() => Task.CompletedTask;

    private static async Task RunLoadSteps(GameApi api)
    {
        for (var step = 0; step < LoadSteps; step++)
        {
            using (StartupTrace.Scope($"LoadStep {step}"))
                api.LoadStep(step);
            await Flow.NextFrame();
        }
    }

    private static async Task WaitPlatformSignInInBackground(IPlatformGameManager platformGame)
    {
        await StartupTrace.Traced("WaitPlatformSignIn", () => Flow.While(() => platformGame.SignInStatus == StoreSignInStatus.InProgress));
        StartupTrace.Mark($"ApplicationRoot.PlatformSignInStatus:{platformGame.SignInStatus}");
    }

    /// <summary>Shows the notes about tracking. Taps are on meanwhile, because the player has to answer.</summary>
    private static async Task ShowIdfaPopupsSafely(Engine.Input.PointerInput? input)
    {
        using var traced = StartupTrace.Scope(nameof(ShowIdfaPopupsSafely));
        var wasEnabled = input?.Enabled ?? false;
        if (input is null)
            Log.Warn("[IDFA] The input was not found; the start-up goes on without switching it on for a moment");
        input?.Enabled = true;
        try
        {
            await new IdfaService().ShowIdfaPopups();
        }
        finally
        {
            input?.Enabled = wasEnabled;
        }
    }

    /// <summary>
    /// The device's culture with the changes that the game needs: a point and plain signs in numbers, so that the game can read what it has
    /// written, and the calendar in which lives are counted. With another calendar the years would differ, and some calendars end in the
    /// middle of a life.
    /// </summary>
    internal static CultureInfo CultureOfGame(CultureInfo device)
    {
        var culture = (CultureInfo)device.Clone();
        var numbers = culture.NumberFormat;
        (numbers.NumberDecimalSeparator, numbers.NegativeSign, numbers.PositiveSign, numbers.NaNSymbol) = (".", "-", "+", "NaN");
        culture.DateTimeFormat.Calendar = new GregorianCalendar();
        return culture;
    }

    internal static void InstallCulture() =>
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureOfGame(CultureInfo.CurrentCulture);

    private static async Task InitializeSteps(LoadingContainer loading)
    {
        var data = new LoadingData();
        loading.Queue.Add(data);
        await Task.WhenAll(loading.InitializeSteps);
        loading.InitializeSteps.Clear();
        data.Done = true;
    }

    private static async Task SetUpNotifications(Context context)
    {
        var settings = context.DynamicData.Settings;
        if (!settings.NotificationPermissionPassed && AndroidVersionManager.GetAndroidVersion() >= FirstLevelThatAsks)
            return;
        settings.NotificationPermissionPassed = true;
        await Flow.Frames(10);
        await new PluginsSetup().InitializePushNotification(context.Services.Notification);
    }

    private sealed class Running
    {
        public Context? Context { get; set; }
    }
}
