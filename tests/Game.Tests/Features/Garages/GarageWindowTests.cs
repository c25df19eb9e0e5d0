/*
 * Walks through the list of cars and the showroom by taps, from the choice of a car to its
 * purchase and back. Each test starts from a ready game at job 2_4 with 5000 in money, set in the
 * constructor. Windows open and close over time, so the tests wait for a view to appear or vanish
 * before they touch the next one. One test goes straight to the service to check which car is
 * chosen for a job or a chapter.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Features.Garages;

/// <summary>Cars are looked at and bought in the garage.</summary>
public sealed class GarageWindowTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    public GarageWindowTests()
    {
        game.Context.Services.Work.SetWorkRaw("2_4");
        game.Context.Services.Currency.Set(CurrencyType.Money, 5000);
    }

    /// <summary>
    /// Looked up at each use and requires that the showroom exists in the scene, so it is read only
    /// after the window has been opened.
    /// </summary>
    private GarageWindowView Window => game.World.Root.Find("GarageWindowView")!.Get<GarageWindowView>()!;

    public void Dispose() => game.End();

    [Fact]
    public void A_player_finds_a_car_in_the_list_and_buys_it_in_the_showroom()
    {
        game.Api.Garage.ShowList();
        game.World.Tap("car_1/Button");
        game.World.WaitFor(() => !game.Context.Services.GarageListScreen.IsViewActive);
        // car_1 is the first car, so there is nothing to the left of it. A car that is not yet
        // owned appears as a shadow, and after the purchase the picture takes its place.
        Assert.Equal((false, true), (Window.Left.Object.IsActive, Window.Info.Shadow.Object.IsActive));
        game.World.Tap("GarageWindowView/Right");
        // The step to car_2 needs time before its texts can be read.
        game.World.Run(0.7);
        Assert.Equal(["1.9k", "52 km/h", "Bell included", "2 honest seats"], Window.Info.Params.Select(label => label.Text));
        game.World.Tap("GarageWindowView/Buy");
        game.World.Tap("ConfirmDialogView/Buttons");
        game.World.Run(0.5);
        Assert.Equal(["car_2"], game.Context.DynamicData.Garage.HistoryList);
        Assert.Equal((true, false, true), (Window.Info.Image.Object.IsActive, Window.Info.Buy.Object.IsActive, Window.Info.Check.IsActive));
    }

    [Fact]
    public void A_locked_car_names_the_chapter_and_the_job_that_it_needs()
    {
        game.Api.Garage.ShowList();
        game.World.Run(1);
        // The row in the list names only the job at its end, while the dialog adds the chapter in
        // colour. Confirming the dialog leaves the player in the list.
        Assert.EndsWith("On sale from job 14", game.World.Root.Find("car_3/Info")!.Get<Label>()!.Text);
        game.World.Tap("car_3/Button");
        game.World.WaitFor(() => game.Api.Ui.Current == TovlinViewType.ConfirmDialogView);
        Assert.Equal("On sale from job 14 (<color=#CE383E>Workshop</color>)", TextOfDialog());
        game.World.Tap("ConfirmDialogView/Buttons");
        Assert.True(game.Context.Services.GarageListScreen.IsViewActive);
    }

    /// <summary>
    /// Level 99 matches no car, so category 2 decides and gives car_2. Level 14 alone finds car_3,
    /// and category 3 alone finds car_4. When neither is limited, or neither matches, the answer is
    /// car_1. The rows give the level first, but FindCar takes the category first.
    /// </summary>
    [Theory]
    [InlineData(99, 2, "car_2")]
    [InlineData(GarageHub.AnyLevel, 3, "car_4")]
    [InlineData(14, GarageHub.AllCategories, "car_3")]
    [InlineData(GarageHub.AnyLevel, GarageHub.AllCategories, "car_1")]
    [InlineData(99, 99, "car_1")]
    public void The_car_of_a_job_is_found_first_and_otherwise_that_of_its_chapter(int level, int category, string expected) =>
        Assert.Equal(expected, game.Context.Services.Garage.FindCar(category, level)?.ID);

    [Theory]
    [InlineData("cross")]
    [InlineData("key")]
    public void Closing_the_showroom_leads_back_to_the_list_even_with_quick_taps(string way)
    {
        game.Api.Garage.ShowList();
        game.World.Tap("car_1/Button");
        game.World.WaitFor(() => game.Api.Ui.Current == TovlinViewType.GarageWindowView);
        Close("GarageWindowView");
        game.World.WaitFor(() => !game.Context.Services.GarageScreen.IsViewActive);
        // Gives the list time to settle, so that a list which closes along with the showroom would
        // be noticed.
        game.World.Run(0.5);
        Assert.True(game.Context.Services.GarageListScreen.IsViewActive);
        Close("GarageListWindowView");
        game.World.WaitFor(() => game.Api.Ui.IsMainScreen);

        void Close(string view)
        {
            if (way == "cross")
            {
                game.World.Tap(view + "/CloseButton");
                return;
            }

            // The key is struck after a short pause, whereas the cross is tapped at once. That
            // makes the cross the quick case.
            game.World.Run(0.2);
            game.World.Strike(Key.Escape);
        }
    }

    [Fact]
    public void From_the_cars_a_way_leads_to_the_jobs_that_bring_them()
    {
        game.Api.Garage.ShowList();
        game.World.Run(1);
        game.Context.Services.GarageListScreen.GoToWorks();
        game.World.WaitFor(() => !game.Context.Services.GarageListScreen.IsViewActive);
        Assert.Equal(TovlinViewType.WorkScreenWindowView, game.Api.Ui.Current);
        // The position has to be near 1, so it is not enough that the window of jobs opens: its
        // list must also be scrolled to the right end.
        Assert.InRange(game.World.Root.Find("WorkScreenWindowView/Scroller")!.Get<RecyclingList>()!.NormalizedPosition, 0.95, 1);
    }

    private string TextOfDialog() => game.World.Root.Find("ConfirmDialogView")!.Get<ConfirmDialogView>()!.Info.Text;
}
