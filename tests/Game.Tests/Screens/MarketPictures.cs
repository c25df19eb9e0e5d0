/*
 * Opens the page of jobs, then the dialog of job 1_3, saves a picture of both and checks that no
 * errors were recorded.
 */
using Tovlin.Engine.Headless;
using Tovlin.Engine.Tests.Pictures;
using Tovlin.Game.Tests.Support;

namespace Tovlin.Game.Tests.Screens;

/// <summary>The markets as players meet them, to be looked at.</summary>
[Trait("Category", "Pictures")]
public class MarketPictures
{
    [Fact]
    public void Jobs()
    {
        using var game = new WholeGame().UntilReady();
        game.World.Run(3);
        game.Context.Services.WorkScreen.Show();
        game.World.Run(2);
        game.World.Save("market-jobs");
        // The page had two seconds to appear before its row is tapped.
        game.World.Tap("Work_1_3/Button");
        game.World.Run(1.5);
        game.World.Save("market-job");
        Assert.Empty(game.Errors.Select(e => e.Text));
    }
}
