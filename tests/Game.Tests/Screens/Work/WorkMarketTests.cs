using System.Numerics;
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Screens.Work;

/// <summary>Jobs are found, taken and learned as a player does it.</summary>
public sealed class WorkMarketTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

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
        game.World.TapAt(default);
        game.World.Run(4);
        Assert.Equal((TovlinViewType.WorkScreenWindowView, false), (game.Api.Ui.Current, banner.Object.IsActive));
        Assert.Equal("1_1", game.Context.DynamicData.Work.Current?.ID);
        Assert.True(game.World.Root.Find("Work_1_1/Check")!.IsActive);
        Assert.Equal("???", game.World.Root.Find("Work_1_3/Title")!.Get<Label>()!.Text);
    }

    [Fact]
    public void The_top_job_of_a_chapter_is_a_feast_and_something_of_it_comes_home()
    {
        game.Context.Services.Work.SetWorkRaw("1_6");
        game.World.Run(3);
        game.Enter(PropertyType.Work);
        var (page, top) = (game.World.Registry.Find<WorkScreenWindowView>()!, game.Context.Services.Work.GetNextWork()!);
        game.Context.Services.Work.SetWorkRaw(top.ID);
        game.Context.Services.WorkScreen.Celebrate(top, Flow.Delay(3000));
        game.World.Run(2);
        Assert.Equal((true, false), (page.Feast.Object.IsActive, page.Promotion.Object.IsActive));
        Assert.Equal(Text("phrase.cheer.1_7"), page.Feast.Speech.Text);
        game.World.Run(20);
        Assert.True(game.Context.Services.WorkScreen.IsCelebrating);
        game.World.TapAt(default);
        game.World.WaitFor(() => !game.Context.Services.WorkScreen.IsCelebrating);
        game.World.Tap("WorkScreenWindowView/CloseButton");
        game.World.Run(3);
        Assert.Equal("work/1_7", game.World.Registry.Find<Keepsake>()!.Thing.Sprite?.Name);
    }

    [Fact]
    public void The_list_is_up_to_date_as_soon_as_nothing_covers_it_although_he_still_speaks()
    {
        OpenFirstJob();
        game.World.Tap("WorkConfirmDialogView/Accept");
        game.World.Run(1);
        game.World.WaitFor(() => !game.Context.Services.WorkScreen.IsCelebrating);
        Assert.NotNull(game.Context.DynamicData.Character.SpokenPhrase);
        Assert.True(game.World.Root.Find("Work_1_1/Check")!.IsActive);
    }

    /// <summary>It goes by itself, and who was about to send it away would open what lies below.</summary>
    [Fact]
    public void A_tap_that_comes_too_late_for_the_celebration_opens_nothing()
    {
        OpenFirstJob();
        game.World.Tap("WorkConfirmDialogView/Accept");
        game.World.Run(1);
        var banner = game.World.Registry.Find<PromotionBanner>()!;
        game.World.WaitFor(() => banner.Card.LocalScale.X < 1);
        game.World.Run(0.3);
        Assert.True(game.World.CanTap(banner.Shield));
        game.World.WaitFor(() => !banner.Object.IsActive, 1, "the list to be free again");
    }

    [Fact]
    public void The_next_job_opens_at_the_first_tap_although_the_card_of_the_new_one_is_still_there()
    {
        OpenFirstJob();
        game.World.Tap("WorkConfirmDialogView/Accept");
        game.World.Run(1.5);
        Assert.True(game.Context.Services.WorkScreen.IsCelebrating);
        game.World.TapAt(game.World.Root.Find("Work_1_2")!.Placement.CanvasPosition);
        game.World.Run(1);
        Assert.Equal(TovlinViewType.WorkConfirmDialogView, game.Api.Ui.Current);
    }

    [Fact]
    public void A_look_ahead_names_the_job_that_is_still_missing()
    {
        game.Context.Services.Work.SetWorkRaw("1_3");
        var work = game.Context.DynamicData.Work;
        work.Experience = work.NeedExperience;
        game.Context.Services.WorkConfirmDialog.Show(game.Context.Services.Work.GetWorkPrototype(5)!, null, null);
        game.World.Run(2);
        var jobs = game.World.Root.Find("WorkConfirmDialogView/RequirementContainer")!.GetAllInChildren<RequirementView>()
            .Where(row => row.Text.Text.StartsWith("Job", StringComparison.Ordinal));
        Assert.Equal([("Fuel Pourer", true), ("Night Cashier", false)],
            jobs.Select(row => (row.Text.Text.Split(": ")[1], row.Check.IsActive)));
    }

    /// <summary>These ask for the most, in the most words.</summary>
    [Theory]
    [InlineData("en", 62)]
    [InlineData("de", 40)]
    public void The_longest_job_stays_below_the_top_bar(string language, int level)
    {
        game.Context.Services.Localization.ChangeLanguage(language);
        game.World.Run(2);
        game.Context.Services.Work.SetWorkRaw(game.Context.Services.Work.GetWorkPrototype(level - 1)!.ID);
        game.Context.Services.WorkConfirmDialog.Show(game.Context.Services.Work.GetNextWork()!, null, null);
        game.World.Run(1);
        var cross = game.World.Root.Find("WorkConfirmDialogView/CloseButton")!.Placement.CanvasBounds();
        Assert.True(cross.YMax < game.World.Registry.Find<TopBarView>()!.Placement.CanvasBounds().YMin);
    }

    [Fact]
    public void Taps_that_follow_the_one_that_takes_a_job_open_nothing()
    {
        OpenFirstJob();
        game.World.Run(1);
        var place = game.World.Root.Find("WorkConfirmDialogView/Accept")!.Placement.CanvasPosition;
        var uncovered = 0;
        for (var taps = 0; taps < 3; taps++)
        {
            game.World.TapAt(place);
            game.World.Run(0.2);
            uncovered += game.World.Root.Find("WorkScreenWindowView/Veil")!.IsActive ? 0 : 1;
        }

        game.World.Run(1);
        Assert.Equal(("1_1", 0), (game.Context.DynamicData.Work.Current?.ID, uncovered));
        Assert.Equal(TovlinViewType.WorkScreenWindowView, game.Api.Ui.Current);
    }

    [Theory]
    [InlineData(5, 1, "for another 27 days", "Either way, 27 days sooner", 0)]
    [InlineData(25, 1, "for another 7 days", "The next job opens in a few days", 1)]
    [InlineData(25, 2, "for another 2 mo", "Either way, 2 months sooner", 0)]
    public void The_last_month_is_told_in_days_and_its_last_days_are_not_sold(
        int day, int months, string words, string sooner, int ticketsLeft)
    {
        game.Context.Services.Work.SetWorkRaw("2_2");
        var (data, work) = (game.Context.DynamicData, game.Context.DynamicData.Work);
        data.Cycle.CurrentDate = new(2030, 8, day);
        work.Experience = work.NeedExperience - months;
        data.Currency.Tickets.Set(1);
        data.Currency.Money.Set(1e6);
        game.Context.Services.WorkConfirmDialog.Show(game.Context.Services.Work.GetNextWork()!, null, null);
        game.World.Run(2);
        Assert.Contains(game.World.Root.Find("WorkConfirmDialogView/RequirementContainer")!.GetAllInChildren<RequirementView>(),
            row => row.Text.Text.EndsWith(words, StringComparison.Ordinal));
        Assert.Equal(sooner, game.Context.Services.WorkConfirmDialog.View.Skipped.Text);
        game.World.Tap("WorkConfirmDialogView/SpeedUpTicket");
        game.World.Run(1);
        Assert.Equal(ticketsLeft, data.Currency.Tickets.Value);
    }

    /// <summary>Nobody shall pay for months that bring him nothing.</summary>
    [Theory]
    [InlineData(600, "The money takes ")]
    [InlineData(1e6, "Either way, 2 months sooner")]
    public void Who_saves_for_longer_than_he_learns_hears_it_before_he_speeds_up(double monthly, string words)
    {
        game.Context.Services.Work.SetWorkRaw("2_7");
        var data = game.Context.DynamicData;
        data.Cycle.Work = false;
        game.World.Run(1);
        data.Currency.Money.Set(0);
        data.Income.Total = monthly;
        game.Context.Services.WorkConfirmDialog.Show(game.Context.Services.Work.GetNextWork()!, null, null);
        game.World.Run(1);
        Assert.StartsWith(words, game.Context.Services.WorkConfirmDialog.View.Skipped.Text, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(5, PropertyType.Work, nameof(TovlinViewType.MainScreenView), "")]
    [InlineData(6, PropertyType.Transport, nameof(TovlinViewType.WorkConfirmDialogView), "Opens on your first day as Hot Dog Engineer.")]
    public void The_way_to_what_a_job_asks_for_is_never_a_dead_key(int job, PropertyType asked, string page, string words)
    {
        var (data, services) = (game.Context.DynamicData, game.Context.Services);
        services.Work.SetWorkRaw("1_4");
        (data.Cycle.Work, data.Cycle.CurrentDate) = (false, new(2030, 8, 28));
        data.Work.Experience = data.Work.NeedExperience - 1;
        services.WorkScreen.Show();
        game.World.Run(2);
        services.WorkConfirmDialog.Show(game.Context.StaticData.Work.Repository.List.Find(work => work.Level == job)!, null, null);
        game.World.Run(2);
        var line = game.World.Root.Find("WorkConfirmDialogView/RequirementContainer")!.GetAllInChildren<RequirementView>()
            .First(row => row.Text.Text.StartsWith(asked == PropertyType.Work ? "Job" : $"{asked}", StringComparison.Ordinal));
        game.World.Tap(line.Go.Object);
        game.World.Run(0.5);
        Assert.Contains(words, data.UI.WarningText!.Object.GetAllInChildren<Label>(includeInactive: true).First().Text, StringComparison.Ordinal);
        game.World.Run(1.5);
        Assert.Equal(page, game.Api.Ui.Current.Name);
    }

    [Fact]
    public void On_the_day_on_which_a_job_opens_its_card_and_the_goal_say_so()
    {
        game.Context.Services.Work.SetWorkRaw("1_3");
        game.Context.Services.Goal.SetGoal("goal_35");
        var (cycle, work) = (game.Context.DynamicData.Cycle, game.Context.DynamicData.Work);
        (cycle.Work, cycle.CurrentDate, work.Experience) = (false, new(2027, 2, 27), work.NeedExperience - 1);
        cycle.LastMonth = 2;
        game.Context.Services.Environment.ChangeProperty(PropertyType.Home, "home_2");
        game.Enter(PropertyType.Work);
        game.World.Run(1);
        var card = game.World.Root.Find("Work_1_4")!.Get<WorkScreenNodeView>()!;
        var goal = game.World.Registry.Find<MainWindowGoalContent>(includeInactive: true)!.Outlook.Text!;
        game.Api.PassDay();
        game.World.Run(0.1);
        Assert.Equal(("Opens in 1 day", "3/15 · Opens in 1 day"), (card.Info.Text, goal.Text));
        game.Api.PassDay();
        game.World.Run(0.1);
        Assert.Equal((Text("ui.button.accept"), "Job 4 is open"), (card.Button.Label!.Text, goal.Text));
        Assert.DoesNotContain("31", card.Info.Text, StringComparison.Ordinal);
    }

    /// <summary>Jobs ask for a home and clothes, and the next chapter for a car. What hangs in his wardrobe isn't paid again.</summary>
    [Theory]
    [InlineData("1_6", 0, false)]
    [InlineData("1_6", 1500, true)]
    [InlineData("1_7", 1500, false)]
    [InlineData("1_7", 2000, true)]
    [InlineData("2_1", 1500, false)]
    [InlineData("2_1", 1500, true, "clothes_3")]
    public void The_door_to_the_jobs_calls_only_who_can_do_something_there(string job, double money, bool isCalling, string owned = "1")
    {
        game.Context.DynamicData.Cycle.Work = false;
        game.Context.DynamicData.Environment[PropertyType.Clothes].OwnedRegularClothes.Add(owned);
        game.Context.Services.Work.SetWorkRaw(job);
        game.Context.DynamicData.Work.Experience = game.Context.DynamicData.Work.NeedExperience;
        game.Context.Services.Currency.Set(CurrencyType.Money, money);
        Assert.Equal(isCalling, game.Context.Services.Requirements.IsInReach(PropertyType.Work));
    }

    /// <summary>Who skips the last months goes on to what is still missing, and his finger is on its way there.</summary>
    [Fact]
    public void Nothing_changes_its_place_when_the_months_are_skipped()
    {
        game.Context.Services.Work.SetWorkRaw("2_2");
        game.Context.DynamicData.Currency.Tickets.Set(1);
        var next = game.Context.Services.Work.GetNextWork()!;
        game.Context.Services.WorkConfirmDialog.Show(next, null, null);
        game.World.Run(2);
        var before = Places();
        game.World.Tap("WorkConfirmDialogView/SpeedUpTicket");
        game.World.WaitFor(() => !game.Context.DynamicData.Work.IsExperienceShort);
        game.World.Run(2);
        Assert.False(game.World.Root.Find("WorkConfirmDialogView/SpeedUps")!.IsActive);
        Assert.Equal(before, Places());

        List<Vector2> Places() =>
        [
            .. game.World.Root.Find("WorkConfirmDialogView/RequirementContainer")!.Children
                .Append(game.World.Root.Find("WorkConfirmDialogView/Accept")!).Select(row => row.Placement.CanvasPosition),
        ];
    }

    [Fact]
    public void The_car_of_a_chapter_opens_the_next_one()
    {
        game.Context.Services.Work.SetWorkRaw("1_7");
        game.Context.Services.Currency.Set(CurrencyType.Money, 1000);
        game.World.Run(3);
        game.Context.Services.WorkScreen.ShowCar();
        game.World.Run(1.5);
        game.World.Tap("NextChapterButtonTemplate/Button");
        game.World.Run(2);
        Assert.Equal("Filling Station", Title);

        game.World.Tap("GarageTemplate/GoButton");
        game.World.Tap("car_1/Button");
        game.World.Tap("GarageWindowView/Buy");
        game.World.Tap("ConfirmDialogView/Buttons");
        Assert.True(game.Context.Services.Garage.IsBought("car_1"));
        game.World.Tap("GarageWindowView/CloseButton");
        game.World.Tap("GarageListWindowView/CloseButton");
        game.World.Tap("NextChapterButtonTemplate/Button");
        game.World.Run(2);
        Assert.Equal("Workshop", Title);
    }

    /// <summary>On the page of jobs and in the garage.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_days_until_he_can_pay_for_a_car_pass_while_he_looks_on(bool isAtWork)
    {
        var (data, services) = (game.Context.DynamicData, game.Context.Services);
        services.Work.SetWorkRaw("1_7");
        game.World.Run(3);
        (data.Cycle.Work, data.Income.Total) = (false, 30);
        data.Currency.Money.Set(0);
        if (isAtWork)
            services.WorkScreen.ShowCar();
        else
            services.GarageListScreen.Show();
        game.World.Run(1.5);
        var price = (int)game.Context.StaticData.Garage.Repository.Data["car_1"].Cost;
        var words = game.World.Registry.Find<WorkGarageNodeView>()?.SalesText ?? game.World.Root.Find("car_1/Info")!.Get<Label>()!;
        Assert.EndsWith($"{price} days", words.Text, StringComparison.Ordinal);

        var picture = game.World.Registry.Find<WorkGarageNodeView>()?.Image ?? game.World.Registry.Find<GarageListNodeView>()!.ShadowImage;
        var seen = picture.Alpha;
        data.Currency.Money.Set(1);
        game.Context.Events.Cycle.DayDoneObservable.OnNext(data.Cycle.CurrentDate);
        Assert.EndsWith($"{price - 1} days", words.Text, StringComparison.Ordinal);
        Assert.Equal(seen, picture.Alpha);
    }

    [Theory]
    [InlineData("1_7", 100_000, true)]
    [InlineData("1_7", 0, false)]
    [InlineData("1_2", 100_000, false)]
    public void The_car_of_a_row_is_bought_only_when_job_and_money_allow_it(string job, double money, bool isBought)
    {
        game.Context.Services.Work.SetWorkRaw(job);
        game.World.Run(3);
        game.Context.Services.WorkScreen.ShowCar();
        game.World.Run(1.5);
        game.Context.Services.Currency.Set(CurrencyType.Money, money);
        game.Context.Services.WorkScreen.BuyGarage((WorkScreen.Entity)game.World.Registry.Find<WorkGarageNodeView>()!.RowData!);
        Assert.Equal(isBought, game.Context.Services.Garage.IsBought("car_1"));
    }

    [Theory]
    [InlineData("1_7", "car_1", "Opens the next chapter")]
    [InlineData("3_4", "car_4", "Opens the next job")]
    [InlineData("3_5", "car_4", "Opens the next chapter")]
    [InlineData("11_7", "car_21", "Not in your garage yet")]
    [InlineData("11_7", "car_22", "Not in your garage yet")]
    public void A_car_promises_only_what_is_still_closed(string job, string car, string promise)
    {
        game.Context.Services.Work.SetWorkRaw(job);
        game.World.Run(3);
        game.Context.Services.WorkScreen.ShowCar();
        game.World.Run(1.5);
        var card = game.World.Registry.FindAll<WorkGarageNodeView>()
            .Single(card => card.RowData is WorkScreen.Entity { GarageData.Prototype.ID: { } id } && id == car);
        Assert.Equal((true, promise), (card.Info.Object.IsActive, card.Info.Text));
    }

    [Fact]
    public void A_tutorial_that_asks_for_a_later_job_glides_to_the_one_that_is_still_practised()
    {
        var page = game.Context.Services.WorkScreen;
        game.Context.Services.Work.SetWorkRaw("1_2");
        game.World.Run(3);
        page.ShowCar();
        game.World.Run(1.5);
        Assert.False(page.EnogthXp());
        page.DoScrollTo(game.Context.Services.Work.GetWorkPrototype(7)!);
        game.World.Run(1);
        Assert.True(game.World.CanTap(game.World.Root.Find("Work_1_2")!));
        page.DelayedHide(300);
        game.World.WaitFor(() => game.Api.Ui.IsMainScreen);
    }

    [Theory]
    [InlineData("cross")]
    [InlineData("key")]
    [InlineData("code")]
    public void The_page_and_its_dialog_close(string way)
    {
        game.World.Run(3);
        game.Enter(PropertyType.Work);
        game.World.Tap("Work_1_4");
        game.World.WaitFor(() => game.Api.Ui.Current == TovlinViewType.WorkConfirmDialogView);
        game.World.Run(1);
        Close("WorkConfirmDialogView", game.Context.Services.WorkConfirmDialog.Hide);
        game.World.WaitFor(() => game.Api.Ui.Current == TovlinViewType.WorkScreenWindowView);
        game.World.Run(1);
        Close("WorkScreenWindowView", game.Context.Services.WorkScreen.Hide);
        game.World.WaitFor(() => game.Api.Ui.IsMainScreen);

        void Close(string view, Action hide)
        {
            if (way == "cross")
                game.World.Tap(view + "/CloseButton");
            else if (way == "key")
                game.World.Strike(Key.Escape);
            else
                hide();
        }
    }

    private void OpenFirstJob()
    {
        game.Context.Services.Work.Reset();
        game.World.Run(3);
        game.Enter(PropertyType.Work);
        game.World.Tap("Work_1_1/Button");
    }
}
