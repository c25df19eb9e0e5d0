/*
 * Checks the words that WorkExtras gives for a job: what comes with it, and how much the pay
 * rises. The jobs are taken by level from the work service of a whole game, and the texts are
 * compared in order, so a change of the game's data can change the expected words.
 */
namespace Tovlin.Game.Tests.Screens.Markets;

public sealed class WorkExtrasTests
{
    [Fact]
    public void The_extras_of_a_job_start_with_the_rarest_one()
    {
        using var game = new WholeGame().UntilReady();
        var extras = new WorkExtras(game.Context);
        Assert.Equal(
            [
                "New: Business", "New: Achievements", "On sale: Ice-Cream Van “Jingle”", "New: Card pack", "May want a word with you",
                "On sale: Amphibian “Just In Case”", "Toast Company in 2 jobs",
            ],
            new[] { 6, 26, 28, 29, 62, 63, 69 }.Select(level => FirstOf(game.Context.Services.Work.GetWorkPrototype(level)!)));

        // A job without extras gives null here, which would not match any of the expected words.
        string? FirstOf(WorkPropertyPrototype work) => extras.ListOf(work).FirstOrDefault()?.Words;
    }

    [Fact]
    public void The_next_job_shows_its_raise_and_its_car()
    {
        using var game = new WholeGame().UntilReady();
        var (works, extras) = (game.Context.Services.Work, new WorkExtras(game.Context));
        Assert.Equal("", extras.RaiseOf(works.GetWorkPrototype(1)!));
        Assert.Matches(@"^\+\d+%$", extras.RaiseOf(works.GetWorkPrototype(2)!));
        var editor = works.GetWorkPrototype(21)!;
        string[] expected = ["On sale: Three-Wheeler “Comma”", "May want a word with you", "Advertising in 1 job"];
        Assert.Equal(expected, extras.ListOf(editor).Select(extra => extra.Words));
        // Once car_5 is in the garage its offer leaves the list, while the other two lines keep
        // their order.
        game.Context.Services.Garage.Add(game.Context.StaticData.Garage.Repository.Get("car_5")!);
        Assert.Equal(expected[1..], extras.ListOf(editor).Select(extra => extra.Words));
    }
}
