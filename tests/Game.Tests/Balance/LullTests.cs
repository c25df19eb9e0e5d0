using static Tovlin.Game.Tests.Balance.PlayerKind;

namespace Tovlin.Game.Tests.Balance;

/// <summary>
/// Measures lulls, the times in which a player has nothing to do but wait, in a whole life and in the first year of the next one.
/// </summary>
public sealed class LullTests
{
    /// <summary>In seconds. The part of a pause that goes beyond this counts as waiting.</summary>
    private const double LongestRest = 75;

    /// <summary>In seconds. Players welcome a pause of this length; the report shows what goes beyond it.</summary>
    private const double Pause = 45;

    private const string Answer = "the answer";
    private const int Listed = 12;

    /// <summary>Several lives of the normal player, since a single one depends on when a purchase happens to fall.</summary>
    private static readonly long[] Seeds = [1, 2, 3, 4];

    [Fact]
    [Trait("Category", "Balance")]
    public void Simulated_players_seldom_have_to_wait_for_something_to_do()
    {
        var lives = AllCores.Run(Seeds, Play);
        var (careers, years) = (lives.Select(life => life.First).ToList(), lives.Select(life => life.NextYear).ToList());
        Verdict[] verdicts =
        [
            Verdict.AtMost("% of a career: waiting for a visit, a goal, a promotion or something to buy", careers.Average(Waiting), 8),
            Verdict.AtMost(
                $"seconds without a visit, a goal, a promotion or something to buy (longest in {Seeds.Length} careers)",
                careers.Max(Longest), 200),
            Verdict.AtMost(
                "seconds without a visit, a goal, a promotion or something to buy in the first year of a second life",
                years.Max(Longest), LongestRest),
            Verdict.AtMost("seconds until the first visit in a second life", years.Max(UntilVisit), 60),
        ];
        var chapters = careers.SelectMany(life => life.Lulls).GroupBy(lull => lull.Chapter).OrderBy(chapter => chapter.Key);
        var lulls = careers.Concat(years).SelectMany(life => life.Lulls).OrderByDescending(lull => lull.Seconds).Take(Listed);
        Report.Write("4 lulls", string.Join('\n',
        [
            "NOBODY ONLY WAITS", .. verdicts.Select(verdict => $"{verdict}"),
            .. chapters.Select(Describe), "  What the longest lulls ended in:",
            .. lulls.Select(lull => $"  {lull.Seconds,4:0} s {lull.End}"),
        ]));
        Findings.AssertNone(verdicts.Where(verdict => !verdict.Holds).Select(verdict => $"{verdict}"));
    }

    private static string Describe(IGrouping<WorkCategory, (double Seconds, WorkCategory Chapter, string End)> chapter)
    {
        var (all, late) = (chapter.Sum(lull => lull.Seconds), chapter.Sum(lull => Math.Max(0, lull.Seconds - Pause)));
        var visits = chapter.Count(lull => lull.End.Contains(Answer, StringComparison.Ordinal));
        return $"  {late / all,4:P0} of the time in {chapter.Key} go beyond {Pause} s, "
            + $"the longest is {chapter.Max(lull => lull.Seconds):0} s; {visits / Seeds.Length} visits";
    }

    private static double Longest(Diary life) => life.Lulls.Max(lull => lull.Seconds);

    private static double Waiting(Diary life) => 100 * life.Lulls.Sum(lull => Math.Max(0, lull.Seconds - LongestRest)) / life.Length;

    private static double UntilVisit(Diary life)
    {
        var before = life.Lulls.TakeWhile(lull => !lull.End.Contains(Answer, StringComparison.Ordinal)).ToList();
        return before.Count == life.Lulls.Count ? double.PositiveInfinity : life.Lulls.Take(before.Count + 1).Sum(lull => lull.Seconds);
    }

    private static (Diary First, Diary NextYear) Play(long seed)
    {
        using var game = new QuietGame(seed);
        var first = Life.Live(game, Normal);
        var next = Life.Live(game, Normal, isOver: () => game.Data.Cycle.MonthCount >= 12);
        Findings.AssertNone(game.Errors);
        return (first, next);
    }
}
