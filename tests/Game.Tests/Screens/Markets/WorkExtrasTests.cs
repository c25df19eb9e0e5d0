namespace Tovlin.Game.Tests.Screens.Markets;

public sealed class WorkExtrasTests
{
    [Fact]
    public void A_job_says_what_it_brings_beside_the_pay()
    {
        using var game = new WholeGame().UntilReady();
        var extras = new WorkExtras(game.Context);
        Assert.Equal(
            ["+ Business", "+ Achievements", "+ Card pack", "Town Hall in 3 jobs", "Town Hall in 1 job", ""],
            new[] { 6, 26, 29, 61, 63, 77 }.Select(level => extras.Of(game.Context.Services.Work.GetWorkPrototype(level)!)));
    }
}
