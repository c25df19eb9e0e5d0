/*
 * Puts a drawer of expenses and a calendar over the running game, one per test, and checks where
 * they stand after changes and taps. xUnit creates the class anew for each test, so the game in
 * the field is never shared, and Dispose ends it. Make creates and constructs the widget; the
 * tests then let half a second pass so that a slide can finish before they read a position.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Screens.Main;

/// <summary>Widgets that slide, each alone over the main screen.</summary>
public sealed class SlidingWidgetTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    public void Dispose() => game.End();

    [Fact]
    public void The_drawer_of_costs_slides_only_when_it_holds_more_than_one_line()
    {
        var drawer = Make<SlidingExpensesPanel>();
        drawer.Fill(new(IsAlwaysOpen: true));
        Assert.Equal((0, false), After(() => { }));
        Assert.Equal((50, true), After(() => drawer.AddExpenses("home", "-80")));
        // The second sum under the same key "home" leaves the drawer at 50, where the first one
        // put it.
        Assert.Equal((50, true), After(() => drawer.AddExpenses("home", "-90")));
        Assert.Equal((0, false), After(() => game.World.Tap(drawer.SlidingButton.Object)));
        Assert.Equal((50, true), After(drawer.ClosePanel));
        Assert.Equal((0, false), After(() => drawer.RemoveExpenses("home")));

        (float Y, bool CanOpen) After(Action change)
        {
            change();
            game.World.Run(0.5);
            return (drawer.Placement.AnchoredPosition.Y, drawer.ArrowDown.Object.IsActive);
        }
    }

    [Fact]
    public void A_tap_on_the_calendar_brings_out_the_speeds_of_time()
    {
        var calendar = Make<CalendarView>();
        calendar.Fill(CalendarData.HideOnStart);
        game.World.Run(0.5);
        game.World.Tap("CalendarView/ChangeState");
        game.World.Run(0.5);
        Assert.Equal(calendar.OpenOffset.X, calendar.Object.Find("TimeManagment")!.Placement.AnchoredPosition.X);
    }

    private T Make<T>()
        where T : GameBehaviour
    {
        // The view is looked up by the name of its class, so both must match.
        var widget = game.World.Views.Create(typeof(T).Name, game.World.Root).Get<T>()!;
        widget.Construct(game.Api, game.Context);
        return widget;
    }
}
