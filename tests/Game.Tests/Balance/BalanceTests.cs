namespace Tovlin.Game.Tests.Balance;

/// <summary>Simulated players of several kinds live whole lives with the game's tables, and must fare as promised below.</summary>
public sealed class BalanceTests
{
    private static readonly PlayerKind[] Kinds = [PlayerKind.Careless, PlayerKind.Normal, PlayerKind.Eager];

    private static readonly Promise[] Promises =
    [
        new("careless", "leaves the filling station within 20 minutes", diary => Reaches(diary, WorkCategory.Workshop, 20)),
        new("careless", "has reached the consulting chapter after five hours", diary => Reaches(diary, WorkCategory.Consulting, 300)),
        new("careless", "dies between 45 and 67", diary => diary.Age is >= 45 and < 67),
        new("normal", "leaves the filling station within 10 minutes", diary => Reaches(diary, WorkCategory.Workshop, 10)),
        new("normal", "has reached the fifth chapter after an hour", diary => Reaches(diary, WorkCategory.Auditing, 60)),
        new("normal", "runs the toast company before the end", diary => Reaches(diary, WorkCategory.Boss, 300)),
        new("normal", "is in danger for a year of his life at most", IsHardlyInDanger),
        // Some answers to stories shorten the life, and so do months of illness.
        new("normal", "lives to 70, or nearly", diary => diary.Age >= 67),
        new("normal", "plays a life in four to six hours", diary => diary.Length is > 4 * 3600 and < 6 * 3600),
        new("normal", "has something to do every two minutes in the first quarter of an hour", diary => diary.LongestQuiet < 120),
        new("normal", "runs businesses", diary => Did(diary, "a star for business_20")),
        new("normal", "earns money with cards", diary => Did(diary, "what Watches pay")),
        new("normal", "reaches the tenth level of the battle pass", diary => Did(diary, "the gift of pass_10")),
        new("eager", "runs the toast company before the end", diary => Reaches(diary, WorkCategory.Boss, 280)),
        new("eager", "is in danger for a year of his life at most", IsHardlyInDanger),
        new("second life", "has reached the fifth chapter after 35 minutes", diary => Reaches(diary, WorkCategory.Auditing, 35)),
        new("second life", "plays the life in less than three hours", diary => diary.Length < 3 * 3600),
    ];

    [Fact]
    public void Simulated_players_live_as_long_and_get_as_far_as_promised()
    {
        var broken =
            from life in LiveAll()
            from promise in Promises
            where promise.Who == life.Name && !promise.Holds(life.Diary)
            select $"{promise.Who}: not true that he {promise.What}";
        Findings.AssertNone(broken);
    }

    [Fact]
    [Trait("Category", "Balance")]
    public void Without_adverts_and_breaks_every_simulated_player_reaches_the_last_job()
    {
        List<string> ends = [.. AllCores.Run(Kinds, DeadEndOf).SelectMany(end => end)];
        var summary = ends.Count > 0 ? string.Join("; ", ends) : "none: without adverts, breaks and death everybody reaches the last job";
        Report.Write("3 dead ends", $"DEAD ENDS  {summary}");
        Findings.AssertNone(ends);
    }

    private static bool Reaches(Diary diary, WorkCategory chapter, int minutes) =>
        diary.Chapters.TryGetValue(chapter, out var time) && time <= minutes * 60;

    private static bool Did(Diary diary, string deed) => diary.Pages.Any(line => line.Contains(deed, StringComparison.Ordinal));

    /// <summary>
    /// Whether health or joy was low in twelve months at most. A few such months are normal: treats have long cooldowns, so every player
    /// has to wait for one now and then.
    /// </summary>
    private static bool IsHardlyInDanger(Diary diary) => diary.Dangers.Values.Sum(months => months.Count) <= 12;

    private static List<(string Name, Diary Diary)> LiveAll() =>
        [.. AllCores.Run(Kinds, LivesOf).SelectMany(lives => lives)];

    /// <summary>Plays one life; the normal player plays a second one after it.</summary>
    private static List<(string Name, Diary Diary)> LivesOf(PlayerKind kind)
    {
        using var game = new QuietGame();
        List<(string, Diary)> lives = [(kind.Name, Life.Live(game, kind))];
        if (kind == PlayerKind.Normal)
            lives.Add(("second life", Life.Live(game, kind)));
        Findings.AssertNone(game.Errors);
        return lives;
    }

    /// <summary>
    /// Plays without adverts, breaks and death, and returns the job in which the player stays for good, unless it is the last one.
    /// </summary>
    private static IEnumerable<string> DeadEndOf(PlayerKind kind)
    {
        using var game = new QuietGame();
        game.Api.PlayerLife.GrandAdditionalLife(12 * 500);
        var top = game.Tables.Work.Repository.List[^1].Level;
        Life.Live(game, kind.OnHisOwn, isOver: () => game.Data.Work.Level == top || game.Data.Cycle.MonthCount > 12 * 300);
        if (game.Data.Work.Level < top)
            yield return $"{kind.Name} stays in job {game.Data.Work.Level}";
    }

    private sealed record Promise(string Who, string What, Func<Diary, bool> Holds);
}
