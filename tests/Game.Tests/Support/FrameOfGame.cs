namespace Tovlin.Game.Tests.Support;

/// <summary>A world with the game's data, hubs and services, but without its start-up: for tests of single features.</summary>
internal sealed class FrameOfGame : IDisposable
{
    /// <param name="dataFolder">The folder of the save. Without one, the game is saved in memory.</param>
    /// <param name="assetsFolder">The folder of tables and views. Without one, the game's own is used.</param>
    /// <param name="hasScene">Whether the scene is created, so that windows can open. Templates may name views of the tests.</param>
    public FrameOfGame(string? dataFolder = null, string? assetsFolder = null, bool hasScene = false)
    {
        World = new(new() { DataFolder = dataFolder, Clock = Clock, AssetsFolder = assetsFolder ?? new WorldOptions().AssetsFolder });
        World.Preferences.EndTrial();
        Log.Written += Listen;
        Context = new();
        try
        {
            Begin(hasScene);
        }
        catch
        {
            // A world that isn't disposed of would make all later tests of this thread fail.
            Dispose();
            throw;
        }
    }

    public World World { get; }

    public ManualDeviceClock Clock { get; } = new();

    public Context Context { get; }

    public GameApi Api => Context.Api;

    public List<LogEntry> Lines { get; } = [];

    /// <summary>Fills a table with these records, written as in its file.</summary>
    public void Fill<T>(CollectionRepository<T> table, string json)
        where T : class, IId
    {
        table.Load("a table of the test", new JsonPrototypeProvider(json));
        World.Step(1 / 24.0);
    }

    /// <summary>Loads the texts and chooses English, so that windows show words instead of keys.</summary>
    public FrameOfGame InEnglish()
    {
        Context.StaticData.Localization.Repository.Setup(LocalizationStaticContainer.BasicPath);
        Context.Services.Localization.ChangeLanguage("en");
        World.Run(0.5);
        return this;
    }

    public void Dispose()
    {
        Log.Written -= Listen;
        World.Dispose();
    }

    private void Begin(bool hasScene)
    {
        if (hasScene)
        {
            World.Views.Register(typeof(GameApi).Assembly);
            World.Views.Register(typeof(FrameOfGame).Assembly);
            World.Views.CreateScene();
        }

        // Every feature sends events, and an event that isn't in the table is logged as an error.
        foreach (var field in typeof(AnalyticEvents).GetFields())
            Context.StaticData.Analytic.Prototypes.Data[$"{field.GetValue(null)}"] =
                new() { ID = $"{field.GetValue(null)}", Enable = true };

        new ServerInstaller().Install();
        Context.Api = new(Context);
        Context.Api.CreateServices(
            new LoadingWindowService(), new MediationAdImplementation(Context), new LocalizationService(Context), World.Input);
    }

    private void Listen(LogEntry entry) => Lines.Add(entry);
}
