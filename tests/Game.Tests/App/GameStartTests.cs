/*
 * Checks the plainest promises of a whole game: it starts from an empty folder, its days pass
 * without errors, and a game that is disposed without quitting loses little.
 */
namespace Tovlin.Game.Tests.App;

public class GameStartTests
{
    [Fact]
    public void The_game_starts_from_an_empty_folder_and_days_pass()
    {
        using var game = new WholeGame().UntilReady();
        var start = game.Context.DynamicData.Cycle.CurrentDate;
        game.World.Run(40);
        Assert.True(game.Context.DynamicData.Cycle.CurrentDate > start.AddDays(30));
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// With a delivery on its way the save may come later: 61 seconds of play are allowed instead
    /// of 31. The 77 stars are set before that time runs, so they must be in the file.
    /// </summary>
    [Theory]
    [InlineData(false, 31)]
    [InlineData(true, 61)]
    public void A_crash_costs_at_most_the_last_minute_of_play(bool isSomethingOnItsWay, double seconds)
    {
        var folder = Directory.CreateTempSubdirectory("tovlin-").FullName;
        try
        {
            using (var game = new WholeGame(folder).UntilReady())
            {
                game.Context.DynamicData.Currency.Stars.Set(77);
                if (isSomethingOnItsWay)
                    game.Api.Deliveries.Expect(() => { });
                game.World.Run(seconds);
            }

            using var next = new WholeGame(folder).UntilReady();
            Assert.Equal(77, next.Context.DynamicData.Currency.Stars.Value);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
