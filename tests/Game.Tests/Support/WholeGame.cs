namespace Tovlin.Game.Tests.Support;

/// <summary>The whole game without a window, from the first step of its start-up on. Time passes only when a test says so.</summary>
internal sealed class WholeGame : IDisposable
{
    /// <summary>
    /// The beginnings of log lines that aren't errors, but fail a test, too: a missing text, and a save that has lost something.
    /// </summary>
    private static readonly string[] LesserFaults = ["not found string", "The life goes on without"];

    private readonly bool _isGuided;

    /// <param name="isGuided">Whether a new life plays the opening and introduces doors. Otherwise it begins behind the opening.</param>
    public WholeGame(string? dataFolder = null, ManualDeviceClock? clock = null, bool isGuided = false, bool isDevelop = false)
    {
        _isGuided = isGuided;
        Clock = clock ?? new();
        World = new(new() { DataFolder = dataFolder, Clock = Clock });
        World.Device.IsDevelopment = isDevelop;
        Log.Written += Listen;
        Starting = TovlinBootstrapInstaller.Run(World);
    }

    public World World { get; private set; }

    public ManualDeviceClock Clock { get; }

    public Task Starting { get; private set; }

    public Context Context => ApplicationRoot.Context!;

    public GameApi Api => Context.Api;

    public List<LogEntry> Lines { get; } = [];

    private bool IsReady => Context.Events.Lifecycle.OnGameReady.Value;

    /// <summary>The errors that were logged so far, and some lesser faults. Music that is replaced while it fades in isn't one.</summary>
    public IEnumerable<string> Errors => Lines
        .Where(l => (l.Level >= LogLevel.Error && !l.Text.Contains("did not come in")) || LesserFaults.Any(l.Text.StartsWith))
        .Select(l => l.Text);

    /// <summary>Lets time pass until the game is ready.</summary>
    public WholeGame UntilReady()
    {
        for (var i = 0; i < 2000 && (World.NextTry is not null || !IsReady) && !Starting.IsFaulted; i++)
        {
            World.Step();
            if (World.NextTry is { } next)
                StartOver(next);
            if (ApplicationRoot.Context?.Api is { Ftue: { } ftue })
                ftue.IsGuided = _isGuided;
        }

        if (Starting.IsFaulted)
            throw new InvalidOperationException("The game did not start", Starting.Exception);
        Assert.True(IsReady, "the game never became ready");
        return this;
    }

    /// <summary>Ends the game, and then fails if an error was logged. In this order the next test can use the thread.</summary>
    public void End()
    {
        Dispose();
        Findings.AssertNone(Errors);
    }

    public void Dispose()
    {
        Log.Written -= Listen;
        World.Dispose();
    }

    /// <summary>Starts the game again, as the program does when a save can't be read or the player takes up another one.</summary>
    private void StartOver(WorldOptions options)
    {
        World.Life.Quit();
        World.Dispose();
        World = new(options);
        Starting = TovlinBootstrapInstaller.Run(World);
    }

    private void Listen(LogEntry entry) => Lines.Add(entry);
}
