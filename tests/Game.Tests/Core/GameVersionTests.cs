/*
 * Stores an old build number, lets the version service update the save, and reads from the log
 * which migrations ran. It also checks whether the save was written and that the new version is
 * stored.
 */
namespace Tovlin.Game.Tests.Core;

public class GameVersionTests
{
    /// <summary>
    /// A stored 395 takes no step but is still saved, while 396 and 6595 are not. Steps have to run
    /// in rising order.
    /// </summary>
    [Theory]
    [InlineData(0, "340 346 361 365 373 385 395", true)]
    [InlineData(345, "346 361 365 373 385 395", true)]
    [InlineData(359, "361 365 373 385 395", true)]
    [InlineData(360, "365 373 385 395", true)]
    [InlineData(380, "385 395", true)]
    [InlineData(395, "", true)]
    [InlineData(396, "", false)]
    [InlineData(6595, "", false)]
    public void An_old_save_gets_all_migrations_since_its_build(int stored, string steps, bool isWritten)
    {
        const string stepLine = "Migration from version ";
        using var game = new FrameOfGame();
        // Has to be stored before the service runs, which chooses its steps by it.
        game.World.Preferences.SetInt("game_version", stored);
        game.Api.PersistentData.Initialize();
        var update = new GameVersionService(game.Context, new()).UpdateGame(game.Api.PersistentData);
        game.World.Run(0.2);

        Assert.True(update.IsCompletedSuccessfully);
        // Cuts the fixed beginning off each line, so "Migration from version 346" leaves "346".
        var taken = game.Lines.Select(line => line.Text).Where(text => text.StartsWith(stepLine)).Select(text => text[stepLine.Length..]);
        Assert.Equal(steps, string.Join(' ', taken));
        Assert.Equal(isWritten, game.World.Preferences.GetText("global_save").Contains("PersistentData"));
        Assert.Equal((6595, 6595), (game.World.Preferences.GetInt("game_version"), game.Context.DynamicData.Version.Version));
    }
}
