/*
 * Trains in the gym by taps and compares the saved state with what the window shows. The
 * constructor opens the window and lets it settle, so each test begins inside the gym. State
 * changes at once, but labels and the bar follow later, and for this reason the tests run the
 * world before they read them. Tap presses the button of an activity by its index and waits a
 * moment; the same button starts, skips and collects.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Features.Gyms;

/// <summary>Trains in the window of the gym, by taps.</summary>
public sealed class GymWindowTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    public GymWindowTests()
    {
        game.Api.Gym.Show();
        game.World.Run(1);
    }

    private GymContainer.Dynamic State => game.Context.DynamicData.Gym;

    private GymWindowView Window => game.World.Root.Find("GymWindowView")!.Get<GymWindowView>()!;

    public void Dispose() => game.End();

    [Fact]
    public void An_activity_can_be_started_skipped_for_a_ticket_and_collected()
    {
        // While activity 2 runs, the buttons of the others are busy and cannot be pressed.
        Tap(2);
        Assert.Equal((2, "Busy", false),
            (State.CurrentActivityIndex, Window.ActivityButtons[0].Button.Label!.Text, Window.ActivityButtons[0].Button.Interactable));
        Assert.Equal("gym/boxing", Window.GymBack.Sprite?.Name);
        game.World.Run(2);
        // The cut-off text accepts 29:50 to 29:59, so the check does not depend on the exact
        // second of a half-hour timer.
        Assert.Contains("00:29:5", Window.ActivityButtons[2].Button.Label!.Text, StringComparison.Ordinal);

        // A tap on the running activity offers to skip it, and the ticket makes it ready. The next
        // tap collects the points.
        Tap(2);
        game.World.Tap("AdTicketsDialogView/TicketButton");
        game.World.Run(1);
        Assert.Equal("Collect", Window.ActivityButtons[2].Button.Label!.Text);
        Tap(2);
        Assert.Equal((GymContainer.NoActivity, 1, 8), (State.CurrentActivityIndex, State.Level, State.Points));

        // Level and bar follow later: the bar first fills up, and then begins anew and rises to the points.
        Assert.Equal("0", Window.LevelText.Text);
        game.World.Run(3);
        Assert.Equal(("1", "8/33"), (Window.LevelText.Text, Window.ProgressText.Text));
    }

    [Fact]
    public void Four_taps_give_a_point_but_quick_taps_give_no_more()
    {
        // No time passes between these clicks. At four taps a point, 7 of the 12 have counted:
        // they give 1 point, and the single tap after the pause is the eighth and gives the
        // second.
        for (var i = 0; i < 12; i++)
            Window.TapArea!.OnClick!();
        Assert.Equal(1, State.Points);
        game.World.Run(0.4);
        game.World.Tap("GymWindowView/TapArea");
        Assert.Equal(2, State.Points);
    }

    [Fact]
    public void At_the_highest_level_no_ticket_can_be_spent()
    {
        // The window is closed and shown again so that it is drawn from the new level. The number
        // of rows is the highest level, where the bar is full and the button opens no ticket
        // dialog.
        game.Context.Services.GymWindow.ForceHide();
        State.Level = game.Context.StaticData.Gym.List.Count;
        game.Api.Gym.Show();
        game.World.Run(1);
        game.Press("GymWindowView/AdButton");
        Assert.Equal((false, 1f), (game.Context.Services.AdTicketsDialog.IsViewActive, Window.Progress.Fraction));
    }

    [Theory]
    [InlineData("cross")]
    [InlineData("key")]
    [InlineData("code")]
    public void The_gym_can_be_closed_in_every_way_and_opened_again(string way)
    {
        game.Close("GymWindowView", way, game.Context.Services.GymWindow.Hide);
        // The main screen must be back before the gym is shown again, so that the second opening
        // starts from a finished close.
        game.World.WaitFor(() => game.Api.Ui.IsMainScreen);
        game.Api.Gym.Show();
        game.World.WaitFor(() => game.Api.Ui.Current == TovlinViewType.GymWindowView);
    }

    private void Tap(int activity)
    {
        game.World.Tap(Window.ActivityButtons[activity].Button.Object);
        game.World.Run(0.3);
    }
}
