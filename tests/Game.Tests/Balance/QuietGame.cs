using Newtonsoft.Json.Linq;
using R3;

namespace Tovlin.Game.Tests.Balance;

/// <summary>
/// The whole game but its windows: start-up, tables, rules, clocks and saves are the real ones. A frame is as long as a day, so a
/// life passes in a blink.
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
            // A world that is left behind would stop all other tests of this thread.
            Dispose();
            throw;
        }
    }

    public GameApi Api => Context.Api;

    public Services Services => Context.Services;

    public DynamicData Data => Context.DynamicData;

    public StaticData Tables => Context.StaticData;

    public Events Events => Context.Events;

    /// <summary>What managers have collected, over all lives. The game's books leave it out.</summary>
    public double ManagedTills { get; private set; }

    /// <summary>How often health or joy has fallen to nothing, over all lives. A rescue follows each time.</summary>
    public int Collapses { get; private set; }

    /// <summary>
    /// Seconds of play between the first sign that health or joy was low and its fall to nothing, the shortest of all.
    /// </summary>
    public double ShortestWarning { get; private set; } = double.PositiveInfinity;

    /// <summary>Seconds of play, over all lives.</summary>
    public double Played { get; private set; }

    /// <summary>Before a break he comes back at once, too: time that has passed would hide what a save has lost.</summary>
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

    /// <summary>Lets the old life be buried and the next one begin.</summary>
    public void UntilAlive()
    {
        for (var days = 0; days < MostFrames && (!Data.GameApi.IsGameCycleActive || Data.PlayerInfo.Dead != DeathType.None); days++)
            PassDay();
        Assert.True(Data.GameApi.IsGameCycleActive, "The next life never began");
    }

    /// <summary>The player closes the game and comes back later. Who comes back at once must find everything as he left it.</summary>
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
            Errors.Add($"The game was found other than it was left: {FirstDifference(left, found)}");
    }

    public void Dispose()
    {
        Log.Written -= Listen;
        if (World.IsRunning)
            World.Current.Dispose();
    }

    /// <summary>Without a screen nothing turns the day of tasks and adverts, but loading does.</summary>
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
        var start = new ApplicationRoot().Run();
        for (var frames = 0; frames < MostFrames && !IsLoaded && !start.IsFaulted; frames++)
            world.Step(0);
        Assert.True(IsLoaded, $"The game did not load: {start.Exception}");
        Events.Business.OnAutoRewardCollected.Subscribe(till => ManagedTills += till.Item2);
        Events.Health.OnChanged.Subscribe(value => Feel(DeathType.Health, value));
        Events.Joy.OnChanged.Subscribe(value => Feel(DeathType.Joy, value));
        found = Describe();
        for (var frames = 0; frames < MostFrames && !IsReady && !start.IsFaulted; frames++)
            world.Step();
        Assert.True(IsReady, $"The game did not start: {start.Exception}");
    }

    private void Feel(DeathType threat, float value)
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

    /// <summary>All that is saved of the life, line by line.</summary>
    private string Describe()
    {
        Api.HardSave();
        var store = JObject.Parse(world.Preferences.GetText(SaveService.DefaultPath));
        var life = JObject.Parse((string)store[PersistentData.Path]!);

        // Homes that were only passed over get an empty record with the next load.
        foreach (var home in life.SelectTokens("$.Environment.Environments.Home.HouseRents.*").OfType<JObject>().ToList())
        {
            if ((int)home["Stars"]! == 0 && !home.Values().OfType<JArray>().Any(list => list.Count > 0))
                home.Parent!.Remove();
        }

        // Nor does anything measure achievements, and who quits between two lives finds the save from before.
        foreach (var measured in life.SelectTokens("$.AchievementNew.Active[*].Ready").ToList())
            measured.Parent!.Remove();

        // What the next month will bring is worked out anew, with the health and joy of today.
        foreach (var change in life.SelectTokens("$.*.Expenses").ToList())
            change.Parent!.Remove();

        // Stories that are over aren't loaded again.
        foreach (var story in life.SelectTokens("$.StoryEvents.Stories[*]").ToList())
        {
            if (Data.StoryEvents.CompletedStories.Contains((string)story["Id"]!))
                story.Remove();
        }

        // What lies in the ground after a death isn't loaded again.
        if (!(bool)life["DigEvent"]!["IsEnabled"]!)
            life.Remove("DigEvent");

        // Achievements are saved as they were collected, and loaded in the order of their table.
        life["AchievementNew"]!["Collected"] =
            new JArray(life["AchievementNew"]!["Collected"]!.Values<string>().Order(StringComparer.Ordinal));

        // Every till is full on the first day after a start.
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
