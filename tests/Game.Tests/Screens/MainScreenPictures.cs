/*
 * Lets a new life run for 12 seconds, saves its main screen as a PNG and checks that no errors
 * were recorded.
 */
using Tovlin.Game.Tests.Support;

namespace Tovlin.Game.Tests.Screens;

/// <summary>The main screen of real lives, to be looked at.</summary>
[Trait("Category", "Pictures")]
public class MainScreenPictures
{
    [Fact]
    public void A_new_life()
    {
        using var game = new WholeGame().UntilReady();
        game.World.Run(12);
        Save(game, "main-screen-new");
        Assert.Empty(game.Errors.Select(e => e.Text));
    }

    private static void Save(WholeGame game, string name)
    {
        // The environment variable chooses the folder; only without it is the fixed one used.
        var folder = Environment.GetEnvironmentVariable("TOVLIN_PICTURES") ?? "/tmp/mainscreen-shots";
        game.World.Renderer.ToPng(Path.Combine(folder, name + ".png"));
    }
}
