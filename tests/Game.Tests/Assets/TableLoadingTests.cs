/*
 * Loads the static data in a fresh game frame, lets the world run, then expects a completed load,
 * no exception and no logged errors.
 */
using Tovlin.App;
using Tovlin.Game.Tests.Support;

namespace Tovlin.Game.Tests.Assets;

public class TableLoadingTests
{
    [Fact]
    public void The_start_loads_every_table_and_configuration()
    {
        using var log = new LogBook();
        using var game = new FrameOfGame();
        var load = new StaticDataService(game.Context).Load();
        game.World.Run(2);
        Assert.Null(load.Exception);
        Assert.True(load.IsCompleted);
        Assert.Equal([], log.Errors);
    }
}
