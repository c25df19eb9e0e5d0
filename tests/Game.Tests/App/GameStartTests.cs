using Tovlin.Game.Tests.Support;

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
        Assert.Empty(game.Errors.Select(e => e.Text));
    }
}
