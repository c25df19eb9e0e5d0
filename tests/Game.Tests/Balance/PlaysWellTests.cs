/*
 * Simulates whole lives of several player kinds and checks their figures against limits. The large
 * test first fills `lives`, `normal` and `careless`, and only then builds the sections, whose
 * methods read these fields. Each section turns averages, extremes or ratios over the lives into
 * verdicts. The tables and verdicts are written to the report before the assertion, so that a
 * broken limit still leaves its figures to read. The small test needs none of the fields and
 * judges only the collapse of a beginner.
 */
using static Tovlin.Game.Tests.Balance.PlayerKind;

namespace Tovlin.Game.Tests.Balance;

/// <summary>
/// Measures whether the game plays well: players who differ in one habit live whole lives, and their figures must keep limits.
/// </summary>
public sealed class PlaysWellTests
{
    /// <summary>
    /// The sections look kinds up in `lives` by key, so removing one that they use makes the lookup
    /// throw. Any kind added here also counts in the highest pastime share and, unless excluded
    /// there, in the sum of rescues.
    /// </summary>
    private static readonly PlayerKind[] Everybody =
        [Careless, Normal, Eager, NoAdverts, Unaided, Gambler, Employee, Saver, Pampered, Patient, Thrifty];

    /// <summary>
    /// Further lives, beside the one of each kind in <see cref="Everybody"/>. Rescues are rare, so a few lives would show only luck.
    /// </summary>
    private static readonly (PlayerKind Kind, long Seed)[] FurtherLives =
        [.. Several(Normal, 4), .. Several(Careless, 11)];

    /// <summary>In seconds of play, where a day takes one second. One of the months is a February.</summary>
    private const int TwoMonths = 59;

    /// <summary>The level of the last job in the third chapter.</summary>
    private const int ThirdChapter = 21;

    /// <summary>
    /// Holds only the lives with seed 1. The keys are records and compare by value, so a kind with
    /// a changed pace is a different key.
    /// </summary>
    private Dictionary<PlayerKind, Diary> lives = [];

    /// <summary>
    /// Lives of the normal kind, with and without adverts and breaks, at slightly different paces. A single one depends on when a purchase
    /// happens to fall.
    /// </summary>
    private Diary[] normal = [];
    private Diary[] careless = [];

    /// <summary>
    /// This test has no "Balance" trait, so a filter on that category leaves it out. The same
    /// verdicts appear again under health and joy.
    /// </summary>
    [Fact]
    public void A_player_who_neglects_health_and_joy_is_rescued_and_recovers_without_money() =>
        AssertAllHold(Beginners());

    [Fact]
    [Trait("Category", "Balance")]
    public void The_figures_of_all_simulated_players_keep_their_limits()
    {
        lives = AllCores.Run(Everybody, kind => (kind, Live(kind))).ToDictionary();
        // The seed shifts the pace by -1 to 2 seconds: seeds 2, 3, 4 and 5 give a normal player
        // 13, 14, 11 and 12. The result carries the unchanged kind, because the filters below
        // compare with `Normal` and `Careless` and would miss a shifted copy.
        var more = AllCores.Run(
            FurtherLives, one => (one.Kind, Diary: Live(one.Kind with { Pace = one.Kind.Pace + (one.Seed % 4) - 1 }, one.Seed)));
        // Seven lives: three kinds with seed 1, and seeds 2 to 5 of the normal kind.
        normal = [lives[Normal], lives[NoAdverts], lives[Unaided], .. more.Where(life => life.Kind == Normal).Select(life => life.Diary)];
        // Twelve lives, seeds 1 to 12. The limits for rescued players count heads out of these
        // twelve, so they depend on the number in `FurtherLives`.
        careless = [lives[Careless], .. more.Where(life => life.Kind == Careless).Select(life => life.Diary)];
        (string Title, Verdict[] Verdicts)[] sections =
        [
            ("THE FIRST HOUR", [.. FirstHour()]),
            ("MONEY MATTERS", [.. Money()]),
            ("HEALTH AND JOY MATTER", [.. HealthAndJoy()]),
            ("THE CAREER PAYS", [.. Career()]),
            ("THINGS AND WORK ARE WORTH IT", [.. SideWork()]),
        ];
        string[] tables =
        [
            BalanceTable.Of([.. Everybody.Select(kind => (kind.Name, lives[kind]))]),
            .. new[] { Normal, Patient, Gambler }.Select(kind => BalanceTable.Of(kind.Name, lives[kind].Ledger)),
        ];
        // The leading digit sets the place in the report, which is ordered by section name: the
        // tables come before the verdicts.
        Report.Write("1 lives", string.Join("\n\n", tables));
        Report.Write(
            "2 verdicts", string.Join("\n\n", sections.Select(section => $"{section.Title}\n{string.Join('\n', section.Verdicts)}")));
        AssertAllHold(sections.SelectMany(section => section.Verdicts));
    }

    /// <summary>
    /// Passes on the text of all verdicts that fail, so one run shows each broken limit and not
    /// just the first.
    /// </summary>
    private static void AssertAllHold(IEnumerable<Verdict> verdicts) =>
        Findings.AssertNone(verdicts.Where(verdict => !verdict.Holds).Select(verdict => $"{verdict}"));

    /// <summary>
    /// The habit of `Thrifty` is `CareHabit.Free`, for which `SensiblePlayer` sets the highest
    /// price of a treat to 0.
    /// </summary>
    private static IEnumerable<Verdict> Beginners() =>
        Collapse.WorstFrom(18, Thrifty).Judge("a beginner (worst of eight)", Collapse.WatchedMonths);

    /// <summary>
    /// Seeds start at 2, because `Live` uses 1 by default for the lives of `Everybody`. A count of
    /// 4 gives seeds 2 to 5.
    /// </summary>
    private static IEnumerable<(PlayerKind Kind, long Seed)> Several(PlayerKind kind, int count) =>
        Enumerable.Range(2, count).Select(seed => (kind, (long)seed));

    /// <summary>
    /// Plays one life in a game of its own. The seed and the name of the kind together must be
    /// unique, since they name the diary's file: "normal" for seed 1, "normal 2" for seed 2.
    /// </summary>
    private static Diary Live(PlayerKind kind, long seed = 1)
    {
        using var game = new QuietGame(seed);
        var diary = Life.Live(game, kind);
        // Written before the errors are checked, so that the diary is there to explain a failure.
        Report.Write(seed == 1 ? kind.Name : $"{kind.Name} {seed}", diary);
        Findings.AssertNone(game.Errors);
        return diary;
    }

    /// <summary>
    /// The first limit is for an average, so one dull life may be balanced by others. The second is
    /// for the maximum, so a single long wait in any life breaks it.
    /// </summary>
    private IEnumerable<Verdict> FirstHour() =>
    [
        Verdict.AtMost(
            $"seconds without a new door, chapter, business, car or home in the first hour (average of {normal.Length} normal lives)",
            normal.Average(life => life.LongestWithoutNews), 300),
        Verdict.AtMost(
            $"seconds without something worth doing in the first hour (longest in {normal.Length} normal lives)",
            normal.Max(life => life.LongestWait), 59),
    ];

    /// <summary>
    /// The two waiting figures differ in order. The first averages each job over the lives,
    /// counting 0 where a life never waited in it, and then takes the worst job: 70 days in one of
    /// seven lives count as 10. The second takes the worst job of each life before averaging, and
    /// divides days by 30 to get months; it needs at least one entry in each life's `ShortDays`.
    /// </summary>
    private IEnumerable<Verdict> Money() =>
    [
        Verdict.AtLeast(
            $"% of the promotions wait two weeks or more for money (average of {normal.Length} normal lives)",
            100 * normal.Average(life => life.HeldByMoney), 28),
        Verdict.AtMost(
            $"seconds of waiting for money in the worst job before the fourth chapter (average of {normal.Length} normal lives)",
            Enumerable.Range(1, ThirdChapter).Max(job => normal.Average(life => life.ShortDays.GetValueOrDefault(job))), 110),
        Verdict.AtMost(
            $"months of waiting for money in the worst job of a life (average of {normal.Length} normal lives)",
            normal.Average(life => life.ShortDays.Values.Max()) / 30, 10),
        Verdict.AtLeast("% more time to reach the town hall: a player who runs no businesses", Delay(Employee), 25),
        Verdict.AtLeast("% more time to reach the town hall: a player who buys no side incomes", Delay(Saver), 3),
        Verdict.AtLeast("% more time to reach the town hall: a player who always takes the dearest care", Delay(Pampered), 10),
        Verdict.AtLeast("% more time to reach the town hall: a player who never pays for care", Delay(Thrifty), 10),
    ];

    /// <summary>
    /// Shares are fractions and become percent by the factor 100; visits are scaled to ten, so a
    /// limit of 20 means two treats a visit. The rescued careless players have a lower limit too:
    /// if nobody is rescued, neglect has no consequence and the verdict fails.
    /// </summary>
    private IEnumerable<Verdict> HealthAndJoy() =>
    [
        .. Beginners(),
        .. Collapse.From(50, Patient).Judge("a rich man of 50", 24),
        .. lives[Normal].Ledger.Chapters.Skip(1).Select(
            chapter => Verdict.Within(
                $"% of the income: care in chapter {(int)chapter} (average of {normal.Length} normal lives)",
                100 * normal.Average(life => life.Ledger.CareShare(chapter)), 12, 25)),
        Verdict.AtLeast(
            "% of the income: care in the cheapest of chapters 2 to 6, of a player who always takes the cheapest treat",
            100 * lives[Patient].Ledger.Chapters.Skip(1).Take(5).Min(lives[Patient].Ledger.CareShare), 5),
        Verdict.AtMost(
            "treats taken in ten visits to the shop for health or joy, by a player who always takes the cheapest",
            10 * lives[Patient].CareVisits.Average(visit => visit.Taken), 20),
        Verdict.Within(
            "treats on offer in ten visits to the shop for health or joy, for a player who always takes the cheapest",
            10 * lives[Patient].CareVisits.Average(visit => visit.Offered), 20, 50),
        Verdict.AtMost(
            $"months with health below 40, or with joy below 40, from the third chapter on (most in {normal.Length} normal lives)",
            normal.Max(life => life.MonthsDown.Values.Max()), 40),
        Verdict.Within(
            $"players rescued at least once, out of {careless.Length} who look every 42 seconds and take care only below 30",
            careless.Count(life => life.Rescues > 0), 1, 9),
        Verdict.AtMost($"rescues of a careless player (average of {careless.Length} lives)", careless.Average(life => life.Rescues), 8),
        Verdict.AtLeast(
            $"seconds between the first warning and the rescue of a careless player (shortest in {careless.Length} lives)",
            careless.Min(life => life.ShortestWarning), TwoMonths),

        // The employee is left out: without businesses he is fifteen years behind, and at times everything that he can pay for has a
        // cooldown.
        Verdict.AtMost(
            "rescues of all players together who pay for their care in time",
            Everybody.Except([Careless, Thrifty, Employee]).Sum(kind => lives[kind].Rescues), 0),
    ];

    private IEnumerable<Verdict> Career() =>
    [
        Verdict.AtMost("years: the age at the last job, without adverts and purchases", AgeAtTheTop(NoAdverts), 66),
        Verdict.AtMost("years: the age at the last job, without adverts, purchases and breaks", AgeAtTheTop(Unaided), 66),
        .. Ledger.Pastimes.Select(
            pastime => Verdict.AtMost(
                $"% of the income from job and businesses: {pastime.Name} (average of all chapters, highest of all players)",
                HighestShare(pastime.Name), 50)),
    ];

    /// <summary>
    /// The collection is filled before the method returns, while `game` is still open. A lazy query
    /// in its place would run `Judge` only after the game has been disposed of.
    /// </summary>
    private IEnumerable<Verdict> SideWork()
    {
        // Run once and kept, because both the table and the verdicts use the results.
        var windfalls = AllCores.Run([5, 15, 30, 50], Windfalls.In);
        Report.Write("1 windfalls", BalanceTable.Of(windfalls));
        using var game = new QuietGame();
        return
        [
            .. new Worth(game).Judge(),
            .. windfalls.SelectMany(one => one.Judge()),
            .. new[] { Normal, Gambler }.Select(
                kind => Verdict.AtMost(
                    $"% of the income beside the job: its largest source (average of all chapters, {kind.Name} player)",
                    100 * lives[kind].Ledger.ShareOfBestSideWork, 65)),
        ];
    }

    /// <summary>
    /// If the unaided player takes 100 and the other 125, the delay is 25. A player who never
    /// arrives has an infinite delay, which passes a lower limit. The unaided player himself must
    /// arrive, or the ratio of two infinities is no number.
    /// </summary>
    private double Delay(PlayerKind kind) => 100 * (TimeToTownHall(kind) / TimeToTownHall(Unaided) - 1);

    private double TimeToTownHall(PlayerKind kind) =>
        lives[kind].Chapters.GetValueOrDefault(WorkCategory.Government, double.PositiveInfinity);

    /// <summary>
    /// A player who never reaches the last job gets an infinite age, so he breaks the upper limit
    /// instead of passing with the age at some earlier job.
    /// </summary>
    private double AgeAtTheTop(PlayerKind kind) => lives[kind].IsAtTheTop ? lives[kind].Jobs[lives[kind].Work] : double.PositiveInfinity;

    /// <summary>
    /// The highest income from a pastime among all players, in % of job and businesses. It is averaged over the chapters, since a single
    /// one depends on luck. The last chapter is left out, since it may have lasted for a day only.
    /// </summary>
    private double HighestShare(string pastime) =>
        100 * lives.Values.Max(diary => diary.Ledger.Chapters.SkipLast(1).Average(chapter => diary.Ledger.Share(pastime, chapter)));
}
