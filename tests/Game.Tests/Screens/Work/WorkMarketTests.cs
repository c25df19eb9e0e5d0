/*
 * Plays through the page of jobs: taking a job, the banner that follows, the dialog with its
 * requirements, the cars between the jobs and the ways to close it all. Each test gets a fresh
 * game from xUnit, sets the job and the money through the services and then acts mostly by taps on
 * named objects. Since pages and banners move with game time, a Run or WaitFor stands between an
 * action and a check that depends on it.
 */
using System.Numerics;
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Screens.Work;

/// <summary>Jobs are found, taken and learned as a player does it.</summary>
public sealed class WorkMarketTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    /// <summary>
    /// Finds the label anew at each use, so the page of jobs has to be open.
    /// </summary>
    private string Title => game.World.Root.Find("WorkScreenWindowView/TabTitle")!.Get<Label>()!.Text;

    public void Dispose() => game.End();

    [Fact]
    public void A_player_without_work_takes_the_first_job()
    {
        OpenFirstJob();
        game.World.Tap("WorkConfirmDialogView/Accept");
        game.World.Run(1);
        var banner = game.World.Registry.Find<PromotionBanner>()!;
        Assert.Equal("Windscreen Wiper", banner.JobTitle.Text);
        // The tap at (0, 0) and four seconds come between the banner and the next check. The test
        // below lets the same five seconds pass without a tap.
        game.World.TapAt(default);
        game.World.Run(4);
        Assert.Equal((TovlinViewType.WorkScreenWindowView, false), (game.Api.Ui.Current, banner.Object.IsActive));
        Assert.Equal("1_1", game.Context.DynamicData.Work.Current?.ID);
        Assert.True(game.World.Root.Find("Work_1_1/Check")!.IsActive);
        // With job 1_1 taken, job 1_3 is two steps ahead and still hides its title; the test below
        // shows that 1_2, the next one, already has a name.
        Assert.Equal("???", game.World.Root.Find("Work_1_3/Title")!.Get<Label>()!.Text);
    }

    [Fact]
    public void The_page_shows_the_new_job_without_a_tap()
    {
        OpenFirstJob();
        game.World.Tap("WorkConfirmDialogView/Accept");
        game.World.Run(5);
        Assert.True(game.World.Root.Find("Work_1_1/Check")!.IsActive);
        Assert.NotEqual("???", game.World.Root.Find("Work_1_2/Title")!.Get<Label>()!.Text);
    }

    /// <summary>
    /// A boost of 60 seconds leaves the line empty; only the eternal one is named, with "+100
    /// bonus" for a doubled salary.
    /// </summary>
    [Theory]
    [InlineData(60, "")]
    [InlineData(ModifierHub.Eternal, "+100 bonus")]
    public void A_job_names_the_bonus_of_a_boost_that_lasts(int seconds, string bonus)
    {
        game.At("1_3").Api.Modifiers.AddModifier(ModifierType.SalaryX2, 2, seconds, "a boost");
        game.Enter(PropertyType.Work);
        game.World.Run(1);
        Assert.Equal(bonus, game.Shown<Label>("Work_1_3/Extra").Text);
    }

    [Fact]
    public void The_last_job_of_a_chapter_has_a_larger_banner_and_leaves_a_thing_in_the_heros_room()
    {
        game.Context.Services.Work.SetWorkRaw("1_6");
        game.World.Run(3);
        game.Enter(PropertyType.Work);
        // The next job is asked for while 1_6 is still held, because after the change below
        // GetNextWork would answer with the one after it.
        var (page, top) = (game.World.Registry.Find<WorkScreenWindowView>()!, game.Context.Services.Work.GetNextWork()!);
        game.Context.Services.Work.SetWorkRaw(top.ID);
        // The delay decides how long the feast stays: after two of its three seconds it is still
        // shown, after four it is gone.
        game.Context.Services.WorkScreen.Celebrate(top, Flow.Delay(3000));
        game.World.Run(2);
        Assert.Equal((true, false), (page.Feast.Object.IsActive, page.Promotion.Object.IsActive));
        // The page can be left even while the feast is shown.
        Assert.True(game.World.CanTap(page.CloseButton.Object));
        game.World.Run(2);
        Assert.False(page.Feast.Object.IsActive);
        game.World.Tap("WorkScreenWindowView/CloseButton");
        game.World.Run(3);
        // The thing in the room takes its picture from the job just reached, here 1_7.
        Assert.Equal("work/1_7", game.World.Registry.Find<Keepsake>()!.Thing.Sprite?.Name);
    }

    /// <summary>The jobs with the most and the longest requirements in these languages.</summary>
    [Theory]
    [InlineData("en", 62)]
    [InlineData("de", 40)]
    public void The_longest_job_dialog_stays_below_the_top_bar(string language, int level)
    {
        game.Context.Services.Localization.ChangeLanguage(language);
        game.World.Run(2);
        // The dialog shows the next job, so the player gets the one before it: for level 62 the
        // job of level 61 is set.
        game.Context.Services.Work.SetWorkRaw(game.Context.Services.Work.GetWorkPrototype(level - 1)!.ID);
        game.Context.Services.WorkConfirmDialog.Show(game.Context.Services.Work.GetNextWork()!, null, null);
        game.World.Run(1);
        var cross = game.World.Root.Find("WorkConfirmDialogView/CloseButton")!.Placement.CanvasBounds();
        // Y grows upwards here, so the upper edge of the cross has to lie under the lower edge of
        // the bar.
        Assert.True(cross.YMax < game.World.Registry.Find<TopBarView>()!.Placement.CanvasBounds().YMin);
    }

    /// <summary>After skipping the months the player taps the next requirement, so nothing may move under the finger.</summary>
    [Fact]
    public void Skipping_months_moves_nothing_in_the_job_dialog()
    {
        game.Context.Services.Work.SetWorkRaw("2_2");
        // One ticket is what the player pays with when SpeedUpTicket is tapped below.
        game.Context.DynamicData.Currency.Tickets.Set(1);
        var next = game.Context.Services.Work.GetNextWork()!;
        game.Context.Services.WorkConfirmDialog.Show(next, null, null);
        game.World.Run(2);
        // The places are read after two seconds, when the dialog has come to rest; otherwise its
        // own opening would count as movement.
        var before = Places();
        // The Go button of the last requirement is kept from before the skip, so both CanTap
        // checks ask about the same object.
        var go = game.World.Root.Find("WorkConfirmDialogView/RequirementContainer")!.Children[^1].Find("Go")!;
        Assert.True(game.World.CanTap(go));
        game.World.Tap("WorkConfirmDialogView/SpeedUpTicket");
        game.World.Tap("ConfirmDialogView/Buttons");
        game.World.WaitFor(() => !game.Context.DynamicData.Work.IsExperienceShort);
        game.World.Run(2);
        // The buttons for skipping disappear, yet the rows and the Accept button must keep their
        // places.
        Assert.False(game.World.Root.Find("WorkConfirmDialogView/SpeedUps")!.IsActive);
        Assert.Equal(before, Places());
        Assert.False(game.World.CanTap(go));

        // Lists the rows in their order with Accept at the end. The lists are compared exactly, so
        // an added or missing row fails as well as a moved one.
        List<Vector2> Places() =>
        [
            .. game.World.Root.Find("WorkConfirmDialogView/RequirementContainer")!.Children
                .Append(game.World.Root.Find("WorkConfirmDialogView/Accept")!).Select(row => row.Placement.CanvasPosition),
        ];
    }

    [Fact]
    public void Buying_the_last_car_of_a_chapter_opens_the_next_chapter()
    {
        game.Context.Services.Work.SetWorkRaw("1_7");
        game.Context.Services.Currency.Set(CurrencyType.Money, 1000);
        game.World.Run(3);
        game.Context.Services.WorkScreen.ShowCar();
        game.World.Run(1.5);
        // The same button is tapped before and after the purchase: first the title reads Filling
        // Station, and once car_1 is owned it reads Workshop.
        game.World.Tap("NextChapterButtonTemplate/Button");
        game.World.Run(2);
        Assert.Equal("Filling Station", Title);

        game.World.Tap("GarageTemplate/GoButton");
        game.World.Tap("car_1/Button");
        game.World.Tap("GarageWindowView/Buy");
        game.World.Tap("ConfirmDialogView/Buttons");
        Assert.True(game.Context.Services.Garage.IsBought("car_1"));
        // The car and the list of cars are two windows, closed from the top down to reach the page
        // of jobs again.
        game.World.Tap("GarageWindowView/CloseButton");
        game.World.Tap("GarageListWindowView/CloseButton");
        game.World.Tap("NextChapterButtonTemplate/Button");
        game.World.Run(2);
        Assert.Equal("Workshop", Title);
    }

    /// <summary>
    /// Only the first case has both the job and the money; each of the others lacks one of them,
    /// and the car must stay unbought.
    /// </summary>
    [Theory]
    [InlineData("1_7", 100_000, true)]
    [InlineData("1_7", 0, false)]
    [InlineData("1_2", 100_000, false)]
    public void A_car_in_the_list_of_jobs_can_be_bought_only_with_its_job_and_enough_money(string job, double money, bool isBought)
    {
        game.Context.Services.Work.SetWorkRaw(job);
        game.World.Run(3);
        game.Context.Services.WorkScreen.ShowCar();
        game.World.Run(1.5);
        game.Context.Services.Currency.Set(CurrencyType.Money, money);
        // The purchase is called directly with the data of the row, so the refusal is checked in
        // BuyGarage itself and not just in a button that can't be tapped.
        game.Context.Services.WorkScreen.BuyGarage((WorkScreen.Entity)game.World.Registry.Find<WorkGarageNodeView>()!.RowData!);
        Assert.Equal(isBought, game.Context.Services.Garage.IsBought("car_1"));
    }

    /// <summary>
    /// The promise depends on the present job as well as on the car: car_4 opens the next job at
    /// 3_4, but the next chapter at 3_5.
    /// </summary>
    [Theory]
    [InlineData("1_7", "car_1", "Opens the next chapter")]
    [InlineData("3_4", "car_4", "Opens the next job")]
    [InlineData("3_5", "car_4", "Opens the next chapter")]
    [InlineData("11_7", "car_21", "Not in your garage yet")]
    [InlineData("11_7", "car_22", "Not in your garage yet")]
    public void The_card_of_a_car_tells_what_the_car_unlocks(string job, string car, string promise)
    {
        game.Context.Services.Work.SetWorkRaw(job);
        game.World.Run(3);
        game.Context.Services.WorkScreen.ShowCar();
        game.World.Run(1.5);
        // Single makes the test fail when the car has no card or more than one. Rows with other
        // data, or without an ID, are passed over by the pattern.
        var card = game.World.Registry.FindAll<WorkGarageNodeView>()
            .Single(card => card.RowData is WorkScreen.Entity { GarageData.Prototype.ID: { } id } && id == car);
        Assert.Equal((true, promise), (card.Info.Object.IsActive, card.Info.Text));
    }

    [Fact]
    public void Scrolling_to_a_later_job_stops_at_the_present_one_while_it_needs_more_months()
    {
        var page = game.Context.Services.WorkScreen;
        game.Context.Services.Work.SetWorkRaw("1_2");
        game.World.Run(3);
        page.ShowCar();
        game.World.Run(1.5);
        // This is the condition for the test: with enough experience the scroll would have no
        // reason to stop.
        Assert.False(page.EnogthXp());
        page.DoScrollTo(game.Context.Services.Work.GetWorkPrototype(7)!);
        game.World.Run(1);
        // A row that can be tapped is in view, so this shows that the scroll towards level 7 has
        // not left job 1_2 behind.
        Assert.True(game.World.CanTap(game.World.Root.Find("Work_1_2")!));
        page.DelayedHide(300);
        game.World.WaitFor(() => game.Api.Ui.IsMainScreen);
    }

    [Theory]
    [InlineData("cross")]
    [InlineData("key")]
    [InlineData("code")]
    public void The_page_of_jobs_and_its_dialog_can_be_closed_in_every_way(string way)
    {
        game.World.Run(3);
        game.Enter(PropertyType.Work);
        game.World.Tap("Work_1_4");
        game.World.WaitFor(() => game.Api.Ui.Current == TovlinViewType.WorkConfirmDialogView);
        game.World.Run(1);
        // The Hide method is handed over for the case "code"; the cross and the key are the other
        // ways.
        game.Close("WorkConfirmDialogView", way, game.Context.Services.WorkConfirmDialog.Hide);
        // The dialog has to be gone before the page is closed, because it lies over the page.
        game.World.WaitFor(() => game.Api.Ui.Current == TovlinViewType.WorkScreenWindowView);
        game.World.Run(1);
        game.Close("WorkScreenWindowView", way, game.Context.Services.WorkScreen.Hide);
        game.World.WaitFor(() => game.Api.Ui.IsMainScreen);
    }

    /// <summary>
    /// Takes the player's job away, opens the page and taps the first job, which leaves its dialog
    /// for the caller to answer. Reset comes first so that the page opens for a player without
    /// work.
    /// </summary>
    private void OpenFirstJob()
    {
        game.Context.Services.Work.Reset();
        game.World.Run(3);
        game.Enter(PropertyType.Work);
        game.World.Tap("Work_1_1/Button");
    }
}
