/*
 * Plays many lives by random decisions or blind taps and expects an empty list of faults from each
 * seed. The quick tests use few seeds and taps; those in the Balance category repeat the same
 * checks at greater length.
 */
namespace Tovlin.Game.Tests.Balance;

/// <summary>Players who act at random find faults that no other test looks for.</summary>
public sealed class WildLifeTests
{
    [Fact]
    public void Random_decisions_cause_no_faults() => AssertNone(AllCores.Run([1, 2, 3, 4], seed => RandomLife.Of(seed).Faults));

    [Fact]
    public void Random_taps_cause_no_faults() => Findings.AssertNone(BlindHands.FaultsOf(seed: 1, taps: 1000));

    [Fact]
    [Trait("Category", "Balance")]
    public void Two_hundred_lives_with_random_decisions_have_no_faults()
    {
        var lives = AllCores.Run([.. Enumerable.Range(1, 200)], RandomLife.Of);
        var (faults, saves) = (lives.Sum(life => life.Faults.Count), lives.Sum(life => life.Saves));
        var verdict = Verdict.AtMost($"errors, dead ends, debts, or differences in {saves} saves and loads", faults, 0);
        // The report is written before the assertion, so the figures are there even when faults
        // make the test fail.
        Report.Write("4 random lives", $"{lives.Length} RANDOM LIVES\n{verdict}");
        AssertNone(lives.Select(life => life.Faults));
    }

    [Fact]
    [Trait("Category", "Balance")]
    public void Random_taps_for_years_cause_no_faults() =>
        AssertNone(AllCores.Run([.. Enumerable.Range(1, 8)], seed => BlindHands.FaultsOf(seed, taps: 8_000)));

    /// <summary>
    /// Flattens the lists of all seeds into one, so a failure covers every seed's faults together.
    /// </summary>
    private static void AssertNone(IEnumerable<IEnumerable<string>> faults) => Findings.AssertNone(faults.SelectMany(fault => fault));
}
