namespace Tovlin.Game.Tests.Support;

/// <summary>A world with the game's data, hubs and services, but without its start-up: for tests of single features.</summary>
internal sealed class FrameOfGame : IDisposable
{
    /// <param name="dataFolder">Where the game is saved; in memory without one.</param>
    /// <param name="assetsFolder">Where tables and views lie, when they are not the game's own.</param>
    /// <param name="hasScene">The scene is there, so that windows can open; templates may name views of the tests.</param>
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
            // A world that is left behind would stop all other tests of this thread without a word.
            Dispose();
            throw;
        }
    }

    public World World { get; }

    public ManualDeviceClock Clock { get; } = new();

    public Context Context { get; }

    public GameApi Api => Context.Api;

    public List<LogEntry> Lines { get; } = [];

    /// <summary>Gives a table these records, written as in its file.</summary>
    public void Fill<T>(CollectionRepository<T> table, string json)
        where T : class, IId
    {
        table.Load("a table of the test", new JsonPrototypeProvider(json));
        World.Step(1 / 24.0);
    }

    /// <summary>Reads the texts, so that windows speak.</summary>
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

        // Every feature sends events, and one that the table lacks is an error.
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
