/*
 * Plays the markets for homes, clothes, food, relationships and jobs in a complete headless game.
 * A test usually prepares the hero through the services, opens a page, lets some time run so that
 * the page is built, and then taps objects by their path or finds them in the registry. Results
 * are read from the game's data, the labels or the written save. Each test has its own game, so
 * money, belongings and changed settings belong to that test alone. LetRoom and Current are shared
 * helpers for preparing rented homes and reading what the hero uses.
 */
using Newtonsoft.Json.Linq;
using R3;
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Screens.Environments;

/// <summary>Homes, clothes and food as a player gets them.</summary>
public sealed class EnvironmentMarketTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    /// <summary>
    /// Reads the live balance at each use, so a test must keep a copy before the step whose cost it
    /// measures.
    /// </summary>
    private double Money => game.Context.DynamicData.Currency.Money.Value;

    public void Dispose() => game.End();

    [Fact]
    public void Buying_a_home_costs_money_once_and_shows_the_home()
    {
        game.World.Run(3);
        game.Enter(PropertyType.Home);
        var before = Money;
        game.World.Tap("Home_home_2/Button");
        game.World.Tap("EnvironmentConfirmDialogView/BuyButton");
        game.World.WaitFor(() => game.Api.Ui.IsMainScreen);
        Assert.Equal("home_2", Current(PropertyType.Home));
        // The range also rules out a double charge: even the lowest accepted price, taken twice,
        // would be 120.
        Assert.InRange(before - Money, 60, 80);
    }

    [Theory]
    [InlineData("home_3")]
    [InlineData("home_9")]
    public void The_button_for_the_next_step_does_not_move_when_all_improvements_are_done(string home)
    {
        var environment = game.Context.Services.Environment;
        environment.ChangeProperty(PropertyType.Home, home);
        game.Api.ShowEnvironment(PropertyType.Home);
        game.World.Run(2);
        var place = PlaceOfNextStep();
        // Each improvement is started, skipped and collected in that order; && stops at the first
        // step that is refused, and the assertion then fails.
        for (var i = 0; i < 3; i++)
            Assert.True(environment.TryStartHouseUpgrade(home, i) && environment.TrySkipHouseUpgradeByAd(home, i)
                && environment.TryCollectHouseUpgrade(home, i));
        // The improvements went straight to the service, so the page is refilled before the button
        // is measured again.
        game.Context.Services.EnvironmentScreen.ReFill();
        game.World.Run(0.2);
        Assert.Equal(place, PlaceOfNextStep(), 0.5f);
        // The button that kept its place must also work: with the improvements done, one tap earns
        // the first rent star.
        game.World.Tap($"Home_{home}/HouseRentButton");
        game.World.Run(0.2);
        Assert.Equal(1, environment.GetRentStars(home));

        // Looks the button up afresh on each call, so refilling the page can't leave the test with
        // an outdated object.
        float PlaceOfNextStep() =>
            game.World.Root.Find($"Home_{home}/HouseRentButton")!.Placement.CanvasPosition.Y;
    }

    [Fact]
    public void A_tap_collects_the_rent_of_one_home_only()
    {
        var environment = game.Context.Services.Environment;
        string[] homes = ["home_3", "home_4", "home_5"];
        // Other income would spoil the exact comparison of money at the end, so game time is
        // paused. Rent still gathers during the pause.
        game.Context.Services.TimeManagement.SetTimeSpeed(TimeState.Pause);
        // Only home_5 is given to the hero, yet LetRoom must succeed for home_3 and home_4 as
        // well.
        environment.ChangeProperty(PropertyType.Home, homes[^1]);
        foreach (var home in homes)
            LetRoom(home);
        // One second more than a rent chunk, so that there is something to collect in each of the
        // three homes.
        game.World.Run(EnvironmentService.RentChunkSeconds + 1);
        var (before, rent) = (Money, environment.GetCollectableRent(homes[0]));
        game.Enter(PropertyType.Home);
        game.World.Tap("Home_home_3/HouseRentButton");
        // Checked at once after the tap: the first home is empty and the others still hold their
        // rent. The balance is compared only three seconds later.
        Assert.Equal([false, true, true], homes.Select(home => environment.GetCollectableRent(home) > 0));
        game.World.Run(3);
        Assert.Equal(rent, Money - before, 0.01);
    }

    /// <summary>
    /// The dialog is opened through its service, so neither the market nor its locks play a part;
    /// only the warning row is judged.
    /// </summary>
    [Theory]
    [InlineData("home_2", false)]
    [InlineData("home_7", true)]
    public void The_dialog_warns_if_a_home_costs_more_than_a_month_brings(string home, bool isTooDear)
    {
        game.Context.Services.EnvironmentConfirmDialog.Show(game.Context.StaticData.Environments.GetById(home)!);
        game.World.Run(1);
        Assert.Equal(isTooDear, game.World.Registry.Find<EnvironmentConfirmDialogView>()!.ShortfallRow.ActiveSelf);
    }

    /// <summary>
    /// The present thing is passed second but its value is written first: relation_5 gives 5 and
    /// relation_6 gives 6, hence "+5 → +6". A value that stays the same has no arrow, as home_6
    /// against itself shows. A value that disappears is still named, "-2 → 0", and two things
    /// without any effect give an empty text.
    /// </summary>
    [Theory]
    [InlineData("relation_6", "relation_5", "Joy +5 → +6/month")]
    [InlineData("relation_1", "ftue_11", "Joy +1/month")]
    [InlineData("home_6", "home_6", "Joy +5/month")]
    [InlineData("transport_17", "transport_16", "Health -5/month, Joy +1/month")]
    [InlineData("transport_4", "transport_6", "Health -2 → 0/month")]
    [InlineData("clothes_3", "clothes_2", "")]
    public void The_change_of_health_and_joy_is_shown_compared_with_the_present_thing(string thing, string present, string words)
    {
        var things = game.Context.StaticData.Environments;
        var changes = EnvironmentBonus.ChangesBy(things.GetById(thing)!, things.GetById(present)!);
        Assert.Equal(words, string.Join(", ", changes.Select(change => $"{change.Type} {change.Words}")));
    }

    [Fact]
    public void The_partner_wears_the_same_clothes_on_her_card_and_in_the_dialog()
    {
        game.Context.Services.Environment.ChangeProperty(PropertyType.Relations, "relation_1");
        game.Api.ShowEnvironment(PropertyType.Relations);
        game.World.Run(2);
        // Fetched while the market is the open page, before the dialog is shown. Comparing both
        // outfits with a fixed name also catches the case where they agree but are both wrong.
        var invitation = game.World.Registry.Find<LoveInvitation>()!;
        game.Context.Services.EnvironmentConfirmDialog.Show(game.Context.StaticData.Environments.GetById("relation_2")!);
        game.World.Run(1);
        var moment = game.World.Registry.Find<MomentView>()!;
        Assert.Equal(("robin-travel", "robin-travel"), (invitation.Partner.Skeleton.Outfit, moment.Partner!.Skeleton.Outfit));
    }

    /// <summary>
    /// The hero is in job 5_2. The text for home_3 must end after its joy, while home_7 adds the
    /// job that still lies ahead. The rows hold only the part after the joy icon, which the
    /// assertion puts in front.
    /// </summary>
    [Theory]
    [InlineData("home_3", "+2/month")]
    [InlineData("home_7", "+6/month <sprite name=Work> for job 32")]
    public void A_home_names_a_later_job_that_needs_it_but_no_past_one(string home, string info)
    {
        game.Context.Services.Work.SetWorkRaw("5_2");
        game.Api.ShowEnvironment(PropertyType.Home);
        game.World.Run(1);
        Assert.Equal($"<sprite name=Joy>{info}", game.World.Root.Find($"Home_{home}")!.Get<EnvironmentMarketNodeView>()!.Info.Text);
    }

    [Fact]
    public void Owned_clothes_that_hang_in_the_wardrobe_ask_for_no_others_first()
    {
        // The order matters: the hero gets up to clothes_4 and then changes back to clothes_2. So
        // clothes_4 is owned but not worn, and lies more than one step above what he wears.
        foreach (var id in new[] { "clothes_2", "clothes_3", "clothes_4", "clothes_2" })
            game.Context.Services.Environment.ChangeProperty(PropertyType.Clothes, id);
        game.Api.ShowEnvironment(PropertyType.Clothes);
        game.World.Run(1);
        var card = game.World.Root.Find("Clothes_clothes_4")!.Get<EnvironmentMarketNodeView>()!;
        Assert.DoesNotContain("first", card.Info.Text, StringComparison.Ordinal);
    }

    [Fact]
    public void The_page_of_homes_opens_at_the_present_home()
    {
        game.Context.Services.Environment.ChangeProperty(PropertyType.Home, "home_3");
        game.Context.Services.Work.SetWorkRaw("2_6");
        game.Api.ShowEnvironment(PropertyType.Home);
        game.World.Run(1);
        var list = game.World.Root.Find("EnvironmentScreenWindowView/Scroller")!.Placement;
        var title = game.World.Root.Find("Home_home_3/Title")!.Placement;
        // Both upper edges are turned into world coordinates, because each rectangle is measured
        // in its own space. The title has to lie below the top of the list, so the page may not
        // have scrolled past it.
        Assert.True(title.ToWorld(new(0, title.Rect.YMax, 0)).Y < list.ToWorld(new(0, list.Rect.YMax, 0)).Y);
    }

    [Fact]
    public void A_relationship_that_is_too_early_names_the_minimum_age()
    {
        // Picks a fitting relationship from the game's own data, so the test isn't tied to one id.
        // First throws if none is too early for the hero's present age.
        var love = game.Context.StaticData.Environments.GetByType(PropertyType.Relations)!.OfType<RelationshipEnvironmentPrototype>()
            .First(one => one.Level > 2 && one.MinAge > game.Context.DynamicData.PlayerInfo.Age);
        game.Api.ShowEnvironment(PropertyType.Relations);
        game.World.Run(1);
        game.World.Tap($"Relations_{love.ID}");
        game.World.Run(1);
        // The space before the age makes it a whole number: a text ending in 125 can't pass for
        // 25.
        Assert.EndsWith($" {love.MinAge}", game.World.Root.Find("ConfirmDialogView/Info")!.Get<Label>()!.Text, StringComparison.Ordinal);
    }

    [Fact]
    public void The_save_made_when_an_improvement_starts_has_the_price_subtracted()
    {
        game.Context.Services.Environment.ChangeProperty(PropertyType.Home, "home_3");
        game.Context.Services.Currency.Set(CurrencyType.Money, 100);
        game.Api.ShowEnvironment(PropertyType.Home);
        game.World.Run(1);
        game.World.Tap(game.World.Registry.Find<HouseUpgradeButtonView>()!.Button.Object);
        // The save is read right after the tap, with no time run in between, so a later save can't
        // hide a wrong first one. The life is a JSON text stored inside another JSON object, hence
        // the two parses.
        var life = JObject.Parse((string)JObject.Parse(game.World.Preferences.GetText(SaveService.DefaultPath))[PersistentData.Path]!);
        Assert.Single(life.SelectToken("Environment.Environments.Home.HouseRents.home_3.ActiveUpgradeTimers")!);
        // From 100 coins, 20 to 40 remain once the price is taken. A save written before the
        // payment would still say 100.
        Assert.InRange((double)life.SelectToken("Currency.Currencies.Money")!, 20, 40);
    }

    [Fact]
    public void The_button_beside_a_missing_requirement_opens_the_market_for_it()
    {
        game.World.Run(3);
        game.Enter(PropertyType.Work);
        game.World.Run(1);
        game.World.Tap("Work_1_3");
        game.World.Run(1);
        // Finds the row by the beginning of its words, so this depends on the game running in
        // English.
        game.World.Tap(game.World.Registry.FindAll<RequirementView>().First(row => row.Text.Text.StartsWith("Clothes", StringComparison.Ordinal)).Go.Object);
        game.World.WaitFor(() => game.Api.Ui.Current == TovlinViewType.EnvironmentScreenWindowView);
        game.World.Tap("Clothes_clothes_2/Button");
        game.World.Tap("EnvironmentConfirmDialogView/BuyButton");
        game.World.WaitFor(() => game.Api.Ui.IsMainScreen);
        Assert.Equal("clothes_2", Current(PropertyType.Clothes));
    }

    [Fact]
    public void Better_food_can_be_searched_for_and_its_dishes_cooked()
    {
        game.Context.Services.Story.CompleteAllStories();
        game.World.Run(3);
        // Shortened before the search starts, so that running 21 seconds is enough to finish it.
        game.Context.Services.Environment.GetFoodPrototype("food_2")!.SearchDuration = 20;
        game.Enter(PropertyType.Food);
        game.World.Tap("Food_food_2/Button");
        game.World.Run(21);
        // The same button starts the search on the first tap and takes the found food on the
        // second, which leads back to the main screen.
        game.World.Tap("Food_food_2/Button");
        game.World.WaitFor(() => game.Api.Ui.IsMainScreen);
        Assert.Equal("food_2", Current(PropertyType.Food));

        game.Context.Services.Work.SetWorkRaw("1_7");
        game.Context.Services.Currency.Set(CurrencyType.Money, 320);
        game.World.Run(6);

        // The hero has praised the new food once, and must not do so again after the next purchase.
        Assert.DoesNotContain(PhraseType.Food, game.Context.DynamicData.Character.NextCharacterMainMenuDialog.Keys);
        game.World.Strike(Key.Space);
        game.Enter(PropertyType.Food);
        // The first tap pays for the dish: 320 falls to between 180 and 225. After six seconds the
        // second tap collects it.
        game.World.Tap("Food_food_2/Dish/Button");
        Assert.InRange(Money, 180, 225);
        game.World.Run(6);
        game.World.Tap("Food_food_2/Dish/Button");
        // One collected dish is enough for the search for food_3 to be no longer held back by
        // dishes.
        Assert.False(game.Context.Services.Environment.IsFoodSearchLockedByUpgrades("food_3", out _, out _));
        game.World.Run(0.2);
        var dish = game.World.Registry.Find<FoodUpgradeButtonView>()!;
        // A finished dish has no active button but shows its second icon. The expected title is
        // the view's own first title, so the two labels must agree.
        Assert.Equal((false, true, dish.Title1.Text), (dish.Button.Object.IsActive, dish.Icon2.Object.IsActive, dish.Title2.Text));
    }

    [Fact]
    public void A_dish_that_taps_have_finished_can_be_collected_a_moment_later()
    {
        game.Context.Services.Environment.ChangeProperty(PropertyType.Food, "food_2");
        game.Context.Services.Currency.Set(CurrencyType.Money, 320);
        // Lets a single tap skip more time than the dish needs, so the tap after the one that
        // starts it also finishes it.
        game.Context.StaticData.GeneralSettings.FoodUpgradeTapSkipSeconds = 1000;
        game.Api.ShowEnvironment(PropertyType.Food);
        game.World.Run(2);
        var dish = game.World.Registry.Find<FoodUpgradeButtonView>()!.Button.Object;
        game.World.Tap(dish);

        // Begin right after the page's refresh of each second, so that the next one doesn't help.
        var hasTicked = false;
        // Subscribed only now, so that the wait ends at a fresh tick. A tick noted earlier would
        // end it somewhere in the middle of a second.
        using var ticks = game.Context.Events.Lifecycle.OnSecondTick.Subscribe(_ => hasTicked = true);
        game.World.WaitFor(() => hasTicked);
        game.World.Tap(dish);
        // The button is invisible right after the finishing tap. It has to be back within 0.65
        // seconds, which is before the next tick, and with a patience of 0 the tap may not wait
        // for it.
        Assert.Equal(0, dish.Get<Group>()!.Alpha);
        game.World.Run(0.65);
        game.World.Tap(dish, patience: 0);
        Assert.Equal(1, game.Context.Services.Environment.GetCollectedFoodUpgradesCount("food_2"));
    }

    [Fact]
    public void Things_that_are_locked_or_too_dear_are_explained_and_not_sold()
    {
        game.World.Run(3);
        game.Enter(PropertyType.Clothes);
        game.World.Tap("Clothes_clothes_4");
        game.World.WaitFor(() => game.Api.Ui.Current == TovlinViewType.ConfirmDialogView);
        game.World.Run(1);
        game.World.Strike(Key.Escape);
        game.World.WaitFor(() => game.Api.Ui.Current == TovlinViewType.EnvironmentScreenWindowView);

        game.World.Registry.Find<EnvironmentScreenWindowView>()!.Scroller.JumpTo(12);
        game.World.Run(0.2);
        // Cards scrolled out of view don't exist in the scene, so clothes_2 has to be brought back
        // by JumpTo before it can be tapped.
        Assert.Null(game.World.Root.Find("Clothes_clothes_2"));
        game.World.Tap("Clothes_clothes_14");
        game.TapWords(Text("ui.button.accept"));
        game.World.Registry.Find<EnvironmentScreenWindowView>()!.Scroller.JumpTo(1);
        game.World.Run(1);
        // With only 10 coins the buy button leads to the shop instead of a sale. Closing the shop
        // returns to the market, and the hero still wears his first clothes, whose id is plainly
        // "1".
        game.Context.Services.Currency.Set(CurrencyType.Money, 10);
        game.World.Tap("Clothes_clothes_2/Button");
        game.World.WaitFor(() => game.Api.Ui.Current == TovlinViewType.NewIapShopView);
        game.World.Run(1);
        game.World.Tap("NewIapShopView/CloseButton");
        game.World.Run(1);
        Assert.Equal(("1", TovlinViewType.EnvironmentScreenWindowView), (Current(PropertyType.Clothes), game.Api.Ui.Current));
        game.World.Strike(Key.Escape);
        game.World.WaitFor(() => game.Api.Ui.IsMainScreen);
    }

    [Theory]
    [InlineData(PropertyType.Work)]
    [InlineData(PropertyType.Home)]
    [InlineData(PropertyType.Education)]
    [InlineData(PropertyType.Joy)]
    public void Open_markets_change_their_language(PropertyType type)
    {
        game.World.Run(1);
        // The call isn't awaited; the wait below for leaving the main screen takes its place. Work
        // and education are shown through their own screen services as well.
        game.Api.GoToEnvironmentMarket(type, 1).Forget();
        if (type == PropertyType.Work)
            game.Context.Services.WorkScreen.Show();
        if (type == PropertyType.Education)
            game.Context.Services.EducationScreen.Show("");
        game.World.WaitFor(() => !game.Api.Ui.IsMainScreen);
        game.World.Run(1);
        var words = Words();
        game.Api.ChangeLocalization("de");
        game.World.Run(1);
        // The labels are compared as one text, so this proves that at least one of them changed,
        // not that each was translated.
        Assert.NotEqual(words, Words());

        // Reads the view that is current at the time of the call, so the page must stay open
        // between the two readings.
        string Words() =>
            string.Join('|', game.World.Root.Find(game.Api.Ui.Current.Name)!.GetAllInChildren<Label>().Select(label => label.Text));
    }

    /// <summary>Makes all improvements to a home that the hero owns, and lets it.</summary>
    private void LetRoom(string home)
    {
        var environment = game.Context.Services.Environment;
        // Going through the service with the ad skip makes the improvements without waiting for
        // their timers.
        for (var i = 0; i < 3; i++)
            Assert.True(environment.TryStartHouseUpgrade(home, i) && environment.TrySkipHouseUpgradeByAd(home, i)
                && environment.TryCollectHouseUpgrade(home, i));
        // Comes last, when the three improvements are collected. Asserting it here makes a refused
        // rental fail at once, and not later as missing rent.
        Assert.True(environment.TryStartRent(home));
    }

    /// <summary>
    /// Gives the id as the data holds it, which for the first clothes is "1" without the name of
    /// the kind.
    /// </summary>
    private string Current(PropertyType type) => game.Context.DynamicData.Environment[type].Current.ID;
}
