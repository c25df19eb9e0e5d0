using Newtonsoft.Json.Linq;
using R3;

namespace Tovlin.Game.Tests.Balance;

/// <summary>
/// The whole game without its windows: start-up, tables, rules, clocks and saves are the real ones. A frame is as long as a day, so that a
/// life takes only seconds.
/// </summary>
internal sealed class QuietGame : IDisposable
{
    private const int MostFrames = 1000;

    private readonly ManualDeviceClock clock = new();
    private readonly Dictionary<DeathType, double> lowSince = [];
    private readonly long seed;
    private World world = null!;
    private string found = "";

    public QuietGame(long seed = 1)
    {
        this.seed = seed;
        Log.Written += Listen;
        try
        {
            Open("");
        }
        catch
        {
            // A world that isn't disposed of would stop all other tests of this thread.
            Dispose();
            throw;
        }
    }

    public GameApi Api => Context.Api;

    public Services Services => Context.Services;

    public DynamicData Data => Context.DynamicData;

    public StaticData Tables => Context.StaticData;

    public Events Events => Context.Events;

    /// <summary>The money that managers have collected from businesses, over all lives. The game's own statistics leave it out.</summary>
    public double ManagedTills { get; private set; }

    /// <summary>How often health or joy has fallen to zero, over all lives. A rescue follows each time.</summary>
    public int Collapses { get; private set; }

    /// <summary>
    /// The shortest time between health or joy getting low and its fall to zero, in seconds of play, over all lives. Infinite if it never
    /// fell.
    /// </summary>
    public double ShortestWarning { get; private set; } = double.PositiveInfinity;

    /// <summary>Seconds of play, over all lives.</summary>
    public double Played { get; private set; }

    /// <summary>
    /// Whether the game is closed and opened at once before each break, to compare what is loaded with what was saved. After a real break,
    /// the time that has passed would hide what a save has lost.
    /// </summary>
    public bool ComparesEverySave { get; init; }

    public int ComparedSaves { get; private set; }

    public List<string> Errors { get; } = [];

    private static Context Context => ApplicationRoot.Context!;

    private static bool IsLoaded => Context?.Events.Lifecycle.IsReadyGameTime.Value == true;

    private static bool IsReady => Context?.Events.Lifecycle.OnGameReady.Value == true;

    public void PassDay()
    {
        var seconds = Api.GetDayDuration();
        Played += seconds;

        // A little longer than the day, or rounding would leave it unfinished.
        world.Step(seconds + 1e-6);
    }

    /// <summary>Lets days pass until a life runs. After a death, this is the next life.</summary>
    public void UntilAlive()
    {
        for (var days = 0; days < MostFrames && (!Data.GameApi.IsGameCycleActive || Data.PlayerInfo.Dead != DeathType.None); days++)
            PassDay();
        Assert.True(Data.GameApi.IsGameCycleActive, "The next life never began");
    }

    /// <summary>Closes the game and opens it again after a while. If no time passes, everything must be as it was.</summary>
    public void Reopen(TimeSpan away)
    {
        if (ComparesEverySave && away > TimeSpan.Zero)
            Reopen(TimeSpan.Zero);
        CatchUp();
        world.Life.Quit();
        var left = Describe();
        var saved = world.Preferences.GetText(SaveService.DefaultPath);
        world.Dispose();
        clock.Tick(away.TotalSeconds);
        Open(saved);
        if (away > TimeSpan.Zero)
            return;
        ComparedSaves++;
        if (left != found)
            Errors.Add($"The loaded game differs from the saved one: {FirstDifference(left, found)}");
    }

    public void Dispose()
    {
        Log.Written -= Listen;
        if (World.IsRunning)
            World.Current.Dispose();
    }

    /// <summary>
    /// Begins a new day of daily tasks and of the film club if it is time. Usually their windows do so. Here only loading would, and the
    /// comparison would report a difference.
    /// </summary>
    private void CatchUp()
    {
        Services.DailyTasks.CheckTimeAndReset();
        Services.AdCascade.CheckTimeAndReset();
    }

    private void Open(string saved)
    {
        world = new(new() { Clock = clock, Seed = seed });
        world.Clock.LongestFrame = 10;
        world.Preferences.SetText(SaveService.DefaultPath, saved);
        new SceneObject("Attribution", world.Root).Add<AttributionRuntimeOptions>();
        new SceneObject("Statistics", world.Root).Add<OrvanelAnalytic>();
        var start = new ApplicationRoot().Run();
        for (var frames = 0; frames < MostFrames && !IsLoaded && !start.IsFaulted; frames++)
            world.Step(0);
        Assert.True(IsLoaded, $"The game did not load: {start.Exception}");
        Events.Business.OnAutoRewardCollected.Subscribe(till => ManagedTills += till.Item2);
        Events.Health.OnChanged.Subscribe(value => WatchForCollapse(DeathType.Health, value));
        Events.Joy.OnChanged.Subscribe(value => WatchForCollapse(DeathType.Joy, value));
        found = Describe();
        for (var frames = 0; frames < MostFrames && !IsReady && !start.IsFaulted; frames++)
            world.Step();
        Assert.True(IsReady, $"The game did not start: {start.Exception}");
    }

    private void WatchForCollapse(DeathType threat, float value)
    {
        if (value > Diary.Danger)
            lowSince.Remove(threat);
        else
            lowSince.TryAdd(threat, Played);
        if (value > 0)
            return;
        Collapses++;
        ShortestWarning = Math.Min(ShortestWarning, Played - lowSince[threat]);
    }

    /// <summary>The saved life as text, without the parts that may change when it is loaded.</summary>
    private string Describe()
    {
        Api.HardSave();
        var store = JObject.Parse(world.Preferences.GetText(SaveService.DefaultPath));
        var life = JObject.Parse((string)store[PersistentData.Path]!);

        // Loading adds an empty record for each home that the hero has skipped.
        foreach (var home in life.SelectTokens("$.Environment.Environments.Home.HouseRents.*").OfType<JObject>().ToList())
        {
            if ((int)home["Stars"]! == 0 && !home.Values().OfType<JArray>().Any(list => list.Count > 0))
                home.Parent!.Remove();
        }

        // Loading checks whether achievements are reached. Before that only the main screen would, which doesn't exist here.
        foreach (var measured in life.SelectTokens("$.AchievementNew.Active[*].Ready").ToList())
            measured.Parent!.Remove();

        // Loading works out anew what the next month brings, from the present health and joy.
        foreach (var change in life.SelectTokens("$.*.Expenses").ToList())
            change.Parent!.Remove();

        // Completed stories are saved, but not loaded again.
        foreach (var story in life.SelectTokens("$.StoryEvents.Stories[*]").ToList())
        {
            if (Data.StoryEvents.CompletedStories.Contains((string)story["Id"]!))
                story.Remove();
        }

        // While the digging event is off, its record is saved, but not loaded again.
        if (!(bool)life["DigEvent"]!["IsEnabled"]!)
            life.Remove("DigEvent");

        // Collected achievements are saved in the order in which they were collected, and loaded in the order of their table.
        life["AchievementNew"]!["Collected"] =
            new JArray(life["AchievementNew"]!["Collected"]!.Values<string>().Order(StringComparer.Ordinal));

        // Every business has its income ready on the first day after a start, whatever countdown was saved.
        foreach (var countdown in life.SelectTokens("$.Business.ActiveBusinesses[*].DaysLeft").ToList())
            countdown.Parent!.Remove();
        return life.ToString();
    }

    private static string FirstDifference(string left, string found)
    {
        var (before, after) = left.Split('\n').Zip(found.Split('\n')).FirstOrDefault(lines => lines.First != lines.Second);
        return $"{before} became {after}";
    }

    private void Listen(LogEntry entry)
    {
        if (entry.Level >= LogLevel.Error && !entry.Text.Contains("did not come in"))
            Errors.Add(entry.Exception is null ? entry.Text : $"{entry.Text}\n{entry.Exception}");
    }
}
