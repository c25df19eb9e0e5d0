namespace Tovlin.Game.Tests.Balance;

/// <summary>Players who act at random find faults that no other test looks for.</summary>
public sealed class WildLifeTests
{
    [Fact]
    public void Whatever_people_do_no_life_breaks() => AssertNone(AllCores.Run([1, 2, 3, 4], seed => RandomLife.Of(seed).Faults));

    [Fact]
    public void Whatever_is_tapped_the_days_go_on() => Findings.AssertNone(BlindHands.FaultsOf(seed: 1, taps: 1000));

    [Fact]
    [Trait("Category", "Balance")]
    public void Two_hundred_people_do_whatever_they_like()
    {
        var lives = AllCores.Run([.. Enumerable.Range(1, 200)], RandomLife.Of);
        var (faults, saves) = (lives.Sum(life => life.Faults.Count), lives.Sum(life => life.Saves));
        var verdict = Verdict.AtMost($"errors, dead ends, debts, or differences in {saves} saves and loads", faults, 0);
        Report.Write("4 random lives", $"{lives.Length} RANDOM LIVES\n{verdict}");
        AssertNone(lives.Select(life => life.Faults));
    }

    [Fact]
    [Trait("Category", "Balance")]
    public void Eight_people_tap_about_for_years() =>
        AssertNone(AllCores.Run([.. Enumerable.Range(1, 8)], seed => BlindHands.FaultsOf(seed, taps: 8_000)));

    private static void AssertNone(IEnumerable<IEnumerable<string>> faults) => Findings.AssertNone(faults.SelectMany(fault => fault));
}
