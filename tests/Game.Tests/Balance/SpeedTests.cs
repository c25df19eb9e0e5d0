namespace Tovlin.Game.Tests.Balance;

/// <summary>
/// Measures how long the game takes to simulate a life. No other test runs meanwhile, since the processor time of the whole process counts.
/// </summary>
[CollectionDefinition("alone", DisableParallelization = true)]
[Collection("alone")]
public sealed class SpeedTests
{
    [Fact]
    [Trait("Category", "Balance")]
    public void Simulating_a_year_takes_less_than_a_tenth_of_a_second()
    {
        using var game = new QuietGame();
        var before = Environment.CpuUsage.TotalTime;
        var diary = Life.Live(game, PlayerKind.Normal);
        var perYear = (Environment.CpuUsage.TotalTime - before).TotalSeconds / (diary.Age - game.Tables.GeneralSettings.StartAge);
        Assert.True(perYear < 0.1, $"a year takes {perYear:0.000} s");
    }
}
