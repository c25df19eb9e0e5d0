/*
 * Checks that a queued window waits while the settings are open and opens soon after they close.
 * The flag is set inside the queued task, so it shows when the task really ran.
 */
namespace Tovlin.Game.Tests.App;

public sealed class TaskExecutorTests
{
    [Fact]
    public void A_window_that_waits_for_the_main_screen_does_not_open_over_the_settings()
    {
        using var game = new WholeGame().UntilReady();
        var isOpened = false;
        game.Context.Services.SettingsWindow.Show();
        game.World.Run(1);
        game.Api.Executor.AddToQueue(() => Task.FromResult(isOpened = true));
        game.World.Run(3);
        Assert.False(isOpened);

        game.Context.Services.SettingsWindow.ForceHide();
        game.World.Run(3);
        Assert.True(isOpened);
    }
}
