/*
 * Drives sliding widgets through taps and method calls, lets the world run until the slide is
 * over, and compares the resting place with a fixed number or with the widget's own offset. Every
 * test has a complete game of its own, brought to readiness first and ended in Dispose. The
 * expenses panel and the calendar come from Make, which also connects them to the game; the
 * movable panel and the roller are created straight from their templates.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Unopened;

/// <summary>Widgets that slide, each alone over the main screen.</summary>
public sealed class SlidingWidgetTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    public void Dispose() => game.End();

    [Fact]
    public void The_panel_with_the_costs_can_be_opened_only_if_it_has_more_than_one_line()
    {
        var drawer = Make<SlidingExpensesPanel>();
        drawer.Fill(new(IsAlwaysOpen: true));
        // These steps build on each other, so their order matters. The empty change shows the
        // state before any expense is added.
        Assert.Equal((0, false), After(() => { }));
        Assert.Equal((50, true), After(() => drawer.AddExpenses("home", "-80")));
        Assert.Equal((50, true), After(() => drawer.AddExpenses("home", "-90")));
        Assert.Equal((0, false), After(() => game.World.Tap(drawer.SlidingButton.Object)));
        Assert.Equal((50, true), After(drawer.ClosePanel));
        // "home" was added twice, yet one removal is enough to bring the panel back to 0.
        Assert.Equal((0, false), After(() => drawer.RemoveExpenses("home")));

        (float Y, bool CanOpen) After(Action change)
        {
            // Half a second passes after the change, so that the position is read at rest and not
            // in the middle of a slide.
            change();
            game.World.Run(0.5);
            return (drawer.Placement.AnchoredPosition.Y, drawer.ArrowDown.Object.IsActive);
        }
    }

    [Fact]
    public void A_tap_on_the_calendar_shows_the_buttons_for_the_speed_of_time()
    {
        var calendar = Make<CalendarView>();
        calendar.Fill(CalendarData.HideOnStart);
        game.World.Run(0.5);
        game.World.Tap("CalendarView/ChangeState");
        game.World.Run(0.5);
        Assert.Equal(calendar.OpenOffset.X, calendar.Object.Find("TimeManagment")!.Placement.AnchoredPosition.X);
    }

    [Theory]
    [InlineData(UIMovablePanel.State.HIDDEN, true, 420)]
    [InlineData(UIMovablePanel.State.CLOSED, true, 380)]
    [InlineData(UIMovablePanel.State.HALF_OPENED, true, 280)]
    [InlineData(UIMovablePanel.State.FULL_OPENED, true, 0)]
    [InlineData(UIMovablePanel.State.FULL_OPENED, false, 180)]
    public void The_movable_panel_opens_as_far_as_its_state_says(UIMovablePanel.State state, bool allTheWay, float y)
    {
        var panel = game.World.Views.Create(nameof(UIMovablePanel), game.World.Root).Get<UIMovablePanel>()!;
        // The new objects put themselves into the container through their parent argument, so the
        // references aren't needed.
        _ = (new SceneObject("Home", panel.Container.Object), new SceneObject("Food", panel.Container.Object));
        (panel.IgnoreScale, panel.OpenState) = (allTheWay, state);
        // Closing first gives each case the same start; ChangeViewState then goes to the OpenState
        // set above. A smaller y means further open: 420 when hidden, 0 when fully open, but 180
        // if IgnoreScale is false.
        panel.ClosePanel();
        game.World.Run(0.2);
        panel.ChangeViewState();
        game.World.Run(0.2);
        Assert.Equal((state, y), (panel.CurrentState, panel.PanelView.AnchoredPosition.Y));
    }

    [Theory]
    [InlineData(TimeState.Pause, 0)]
    [InlineData(TimeState.Normal, 0.005)]
    [InlineData(TimeState.SpeedUp, 0.05)]
    public void The_picture_moves_at_the_speed_of_time_and_does_not_move_others(TimeState state, double step)
    {
        var roller = game.World.Views.Create("Roller", game.World.Root).Get<RollerScript>()!;
        game.Context.Services.TimeManagement.SetTimeSpeed(state);
        // One frame passes under the new speed before measuring, so the difference below covers
        // exactly one frame.
        game.World.Step();
        var before = Rolled(roller.Raw!.Material!);
        game.World.Step();
        Assert.Equal(step, Rolled(roller.Raw.Material!) - before, 4);
        // The picture shown must move a material of its own. If it moved the one in
        // roller.Material, everything else drawn with that would move too.
        Assert.Equal(0, Rolled(roller.Material));

        static float Rolled(Tovlin.Engine.Drawing.Material material) => material.OffsetOf(Tovlin.Engine.Drawing.Material.MainTexture).X;
    }

    private T Make<T>()
        where T : GameBehaviour
    {
        // The template must have the same name as the class. Construct comes before the caller's
        // Fill, which may need the game.
        var widget = game.World.Views.Create(typeof(T).Name, game.World.Root).Get<T>()!;
        widget.Construct(game.Api, game.Context);
        return widget;
    }
}
