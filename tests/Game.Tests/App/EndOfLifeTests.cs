/*
 * Drives a whole headless game to the death of its hero and checks the windows that follow: the
 * last evening with its second chance, the last page, and the next life. BringAbout starts an end,
 * Answer then plays one step of a script such as "Let go, Yes, (page)", and WaitFor holds until
 * the window asked for is the current one. The tests run the world's time themselves, so a call
 * that opens a window is followed by a short Run before the window is examined. xUnit makes a new
 * instance per case, so no case sees the game of another.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.App;

/// <summary>Brings a life to each of its possible ends, and answers the windows as players do.</summary>
public sealed class EndOfLifeTests : IDisposable
{
    /// <summary>
    /// Both constants hold several answers: After_every_end_a_life_can_be_played splits its script
    /// at ", ", so this one adds two steps, the tap on the advert button and then the tap on Done.
    /// </summary>
    private const string Advert = "#AdTicketsDialogView/AdButton, #PracticeAdvertView/Done";
    private const string Warned = "(warning), #ConfirmDialogView/CloseButton, (chance)";

    private readonly WholeGame game = new WholeGame().UntilReady();

    private DynamicData Data => game.Context.DynamicData;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The order of the words is not what counts: story_gift_cat comes first in the last case and
    /// is still the deed that is named. A trigger that is not a remembered deed, such as
    /// story_roof_found, leaves the other one in place, and with no trigger at all the text is
    /// life.lived.young.
    /// </summary>
    [Theory]
    [InlineData("", "life.lived.young")]
    [InlineData("story_pot_paid story_roof_found", "life.left.story_pot_paid")]
    [InlineData("story_pot_paid story_egg_kept", "life.left.story_egg_kept")]
    [InlineData("story_gift_cat story_egg_kept", "life.left.story_gift_cat")]
    public void The_last_page_names_the_latest_deed_that_the_town_remembers(string triggers, string text)
    {
        // Without RemoveEmptyEntries the empty case would split into one empty string, and that
        // would be invoked as a trigger.
        foreach (var trigger in triggers.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            game.Context.Services.Trigger.Invoke(trigger, true);
        game.Api.Ui.ShowDeathView().Forget();
        game.World.Run(1);
        Assert.Equal(Text(text), game.World.Registry.FindAll<GameOverDialogView>().Single().LifeText.Text);
    }

    /// <summary>
    /// The latest deed has the main text of the page and is not repeated here: story_gift_roof
    /// alone gives no row, and together with story_pot_paid it gives one. Of the six deeds in the
    /// last case only two rows are left.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("story_gift_roof", "")]
    [InlineData("story_pot_paid story_gift_roof", "story_pot_paid")]
    [InlineData("story_piano_signed story_pot_paid story_island story_roof_mended story_egg_kept story_gift_roof",
        "story_pot_paid story_egg_kept")]
    public void The_last_page_also_lists_an_early_and_a_late_deed(string triggers, string deeds)
    {
        foreach (var trigger in triggers.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            game.Context.Services.Trigger.Invoke(trigger, true);
        game.Api.Ui.ShowDeathView().Forget();
        game.World.Run(1);
        Assert.Equal(
            deeds.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(deed => Text($"life.left.{deed}")),
            game.World.Registry.FindAll<GameOverDialogView>().Single().Deeds.Active.Select(row => row.Get<DeedView>()!.Words.Text));
    }

    /// <summary>The hero can begin the bridge a year before his end, or give it on his last evening.</summary>
    [Theory]
    [InlineData("story_gift_bridge story_gift_site", "story_last_gift.begun")]
    [InlineData("story_gift_bridge", "story_last_gift.a.result")]
    public void A_deed_is_shown_with_the_result_of_the_answer_that_began_it(string triggers, string result)
    {
        foreach (var trigger in triggers.Split(' '))
            game.Context.Services.Trigger.Invoke(trigger, true);
        Assert.Equal(result, new Deeds(game.Context).Latest!.Answer.ResultId);
    }

    [Theory]
    [InlineData("", "The cat. And one of your things: the next one chooses.")]
    [InlineData("wisdom_1 wisdom_2 wisdom_4", "+27% salary · courses 25% faster")]
    public void The_last_page_lists_what_the_next_life_inherits(string boosts, string stays)
    {
        foreach (var id in boosts.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            Data.PremiumModifiers.Modifiers.Add(game.Context.StaticData.PremiumModifierSettings.Data[id]);
        game.Api.Ui.ShowDeathView().Forget();
        game.World.Run(1);
        Assert.Equal(stays, game.World.Registry.FindAll<GameOverDialogView>().Single().Stays.Text);
    }

    [Fact]
    public void The_last_page_can_be_closed_while_the_hero_still_walks_away()
    {
        var page = game.Api.Ui.ShowDeathView();
        game.World.Run(1);
        // Proves that the hero is still walking when the button is tapped; if the farewell had
        // ended by then, the test would pass without showing anything.
        Assert.NotNull(game.World.Registry.Find<Farewell>());
        game.World.Tap("GameOverDialog/ConfirmButton");
        game.World.Run(1);
        Assert.True(page.IsCompleted);
    }

    [Fact]
    public void A_tap_beside_the_last_page_does_not_close_it()
    {
        game.Api.Ui.ShowDeathView().Forget();
        game.World.Run(1);
        game.World.TapAt(new(0, -950));
        game.World.Run(1);
        Assert.Equal(TovlinViewType.GameOverDialog, game.Api.Ui.Current);
    }

    [Theory]
    [InlineData("a notice")]
    [InlineData("the shop")]
    [InlineData("the settings")]
    [InlineData("the price of a product")]
    public void Open_windows_do_not_block_the_second_chance_or_the_way_to_the_shop(string reading)
    {
        if (reading == "a notice")
            game.Api.Ui.ShowConfirm(new() { Title = "A long road", Info = "One year left", OkText = "OK" }).Forget();
        else if (reading == "the shop")
            game.Api.Ui.ShowShop(IapShopLotType.None);
        else if (reading == "the price of a product")
            game.Api.IAP.BuyProduct("iap.lifetime");
        else
            game.Context.Services.SettingsWindow.Show();
        game.World.Run(1);
        Data.PlayerInfo.Dead = DeathType.Age;
        WaitFor(TovlinViewType.ReanimationDialogView);
        game.Press("ReanimationDialogView/AdButton");
        // The way leads to the shop and back: once the shop is closed, the question has to be
        // there again for the tap on GiveUpButton.
        game.Press("AdTicketsDialogView/GoToShopButton");
        game.Press("NewIapShopView/CloseButton");
        game.World.Tap("ReanimationDialogView/GiveUpButton", 10);
        game.TapWords("Yes");
    }

    /// <summary>
    /// Each case gives the end, the script of answers and whether a new life follows. For example
    /// "Let go, Yes, (page), The next one" gives up, confirms, waits for the last page and goes on,
    /// so DeathCount must be 1. With "Let go, (no), One more summer" the hero changes his mind, and
    /// DeathCount must stay 0.
    /// </summary>
    [Theory]

    // Low health or joy doesn't end a life: the hero is warned before it falls further, and gets up again free of charge.
    [InlineData(DeathType.Health, "(warning), Feel better, (chance), Get up", false)]
    [InlineData(DeathType.Health, $"{Warned}, (back)", false)]
    [InlineData(DeathType.Joy, $"{Warned}, Get up", false)]
    [InlineData(DeathType.Joy, "(warning), Cheer up, (chance), (back)", false)]
    [InlineData(DeathType.Joy, $"{Warned}, (taken away)", false)]

    // An end by old age can be put off, for an advert, a ticket or years from the shop.
    [InlineData(DeathType.Age, $"One more summer, {Advert}", false)]
    [InlineData(DeathType.Age, "One more summer, #AdTicketsDialogView/TicketButton", false)]
    [InlineData(DeathType.Age, $"One more summer, #AdTicketsDialogView/CloseButton, One more summer, {Advert}", false)]
    [InlineData(DeathType.Age, "One more summer, #AdTicketsDialogView/GoToShopButton, (five more years), (back)", false)]
    [InlineData(DeathType.Age, "(no tickets), One more summer, #AdTicketsDialogView/TicketButton, (five more years), (back)", false)]
    [InlineData(DeathType.Age, "One more summer, #AdTicketsDialogView/GoToShopButton, (tea), (back)", false)]
    [InlineData(DeathType.Age, $"Let go, (no), One more summer, {Advert}", false)]
    [InlineData(DeathType.Age, $"#ReanimationDialogView/CloseButton, (no), One more summer, {Advert}", false)]
    [InlineData(DeathType.Age, "Let go, Yes, (page), The next one", true)]
    [InlineData(DeathType.Age, "Let go, Yes, (beside), The next one", true)]
    [InlineData(DeathType.Age, "#ReanimationDialogView/CloseButton, Yes, (page), (back)", true)]
    [InlineData(DeathType.Age, "(back), (back), (back), Yes, (page), The next one", true)]

    // The player can begin a new life from the settings, also while another question is open.
    [InlineData(DeathType.Health, $"{Warned}, #TopBar/Settings, Start a new life, Yes, (page), The next one", true)]
    [InlineData(DeathType.Age, "#TopBar/Settings, Start a new life, Yes, (page), The next one", true)]
    [InlineData(DeathType.Manual, "Yes, (page), The next one", true)]
    [InlineData(DeathType.Manual, "Yes, (page), (back)", true)]
    [InlineData(DeathType.Manual, "(no), #SettingsWindowView/CloseButton", false)]
    [InlineData(DeathType.Manual, "(back), (beside)", false)]
    public void After_every_end_a_life_can_be_played(DeathType end, string answers, bool isNewLife)
    {
        game.Api.ChangeDaySpan(0.1f);
        BringAbout(end);
        foreach (var answer in answers.Split(", "))
            Answer(answer);

        game.World.WaitFor(
            () => Data.PlayerInfo.Dead == DeathType.None && Data.Death.DeathCount == (isNewLife ? 1 : 0), 5, "a hero who is alive");
        // For Health and Joy the condition is true at once, so another window may still be open
        // after these ends; the assertion on the main screen below likewise binds only a new life.
        game.World.WaitFor(() => game.Api.Ui.IsMainScreen || end is DeathType.Health or DeathType.Joy, 10, "the main screen");

        // A hero whose end was put off soon gets a notice that few years are left.
        game.World.Run(2);
        if (end == DeathType.Age && game.Context.Services.ConfirmDialog.IsViewActive)
            game.World.Strike(Key.Escape);
        var today = Data.Cycle.CurrentDate;
        game.World.WaitFor(() => Data.Cycle.CurrentDate > today.AddDays(3), 25, "the next days");
        Assert.True(Data.Input.Enable);
        Assert.True(game.Api.Ui.IsMainScreen || !isNewLife, $"{game.Api.Ui.Current} is open in a new life");
        // BringAbout has set the age to 42, so an age equal to StartAge tells a new life from one
        // that goes on.
        Assert.Equal(isNewLife, Data.PlayerInfo.Age == game.Context.StaticData.GeneralSettings.StartAge);
        var tools = game.World.Registry.FindAll<AudioTool>();
        // The music has to be back at full volume. Single also fails unless there is exactly one
        // tool whose name begins with Music.
        Assert.Equal(1, tools.Single(tool => tool.Object.Name.StartsWith("Music", StringComparison.Ordinal)).Source.Volume);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void If_a_feature_fails_while_the_next_life_loads_the_life_begins_all_the_same()
    {
        var hooks = game.Context.Events.SaveLoad;
        var fault = new InvalidOperationException("broken");
        // The fault is put in front of the other handlers. A plain call of the delegate would end
        // at the exception and skip them all, so this checks that the game gets past a handler
        // that throws.
        hooks.LoadAfterDeath = (_ => throw fault) + hooks.LoadAfterDeath;
        // The second fault comes later, from a callback that waits until all is loaded. Each of
        // the two has to be recorded once, hence the 2 errors expected at the end.
        hooks.LoadAfterDeath += _ => hooks.WhenAllLoaded(() => throw fault);
        BringAbout(DeathType.Manual);
        Answer("Yes");
        Answer("(page)");
        Answer("The next one");
        game.World.WaitFor(() => game.Context.DynamicData.GameApi.IsGameCycleActive && game.Api.Ui.IsMainScreen, 20, "the next life");
        Assert.Equal(game.Context.StaticData.GeneralSettings.StartAge, Data.PlayerInfo.Age);
        Assert.Equal(2, game.Errors.Count());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_advert_in_the_warning_about_money_pays_only_if_it_is_watched_to_the_end(bool isWatched)
    {
        var money = Data.Currency.Money.Value;
        var warning = game.Context.Services.Warnings.ShowAdShopWarning("No money");
        game.World.Run(0.5);
        game.World.Tap(((ConfirmDialogView)Data.UI.CurrentOpenTypedViewCell.Value!).Buttons[1].Object);
        game.World.Tap("AdTicketsDialogView/AdButton");
        // Done is tapped after 8 seconds, while the other case leaves through CloseButton after 2,
        // before the advert has run out.
        game.World.Run(isWatched ? 8 : 2);
        game.World.Tap(isWatched ? "PracticeAdvertView/Done" : "PracticeAdvertView/CloseButton", 10);
        game.World.Run(3);
        // A watched advert completes the warning and closes it. One that was broken off leads back
        // to the warning, still open, which the player then has to close himself for the task to
        // complete.
        Assert.Equal((isWatched, !isWatched), (warning.IsCompleted, game.Context.Services.ConfirmDialog.IsViewActive));
        if (!isWatched)
            game.World.Tap("ConfirmDialogView/CloseButton");
        game.World.Run(1);
        Assert.True(warning.IsCompletedSuccessfully);
        Assert.Equal(isWatched, Data.Currency.Money.Value >= money + Data.Work.Salary);
    }

    [Theory]
    [InlineData("", null)]
    [InlineData("relation_1", "robin silver-robin")]
    [InlineData("relation_12", "robin-jumper silver-robin-jumper")]
    public void On_the_last_evening_the_partner_sits_beside_the_hero(string relation, string? partner)
    {
        Data.PlayerInfo.Age = 69;
        game.Context.Services.Environment.ChangeProperty(PropertyType.Relations, relation);
        game.Context.Services.ReanimationDialog.Show(new() { Type = DeathType.Age }).Forget();
        game.World.Run(1);
        // Partner is expected to exist even when the hero has no relation, so only its active
        // state tells whether anyone sits there; null stands for an empty place.
        var beside = game.World.Registry.Find<EveningView>()!.Partner!;
        Assert.Equal(partner, beside.Object.IsActive ? beside.Skeleton.Outfit : null);
    }

    [Theory]
    [InlineData("story_gift_bridge", "story_gift_bridge")]
    [InlineData("story_gift_bridge story_gift_site story_site_fast", "Site")]
    [InlineData("story_gift_house story_gift_site story_opened", "story_gift_house")]
    public void On_the_last_evening_the_bridge_is_shown_as_far_as_it_is_built(string triggers, string seen)
    {
        foreach (var trigger in triggers.Split(' '))
            game.Context.Services.Trigger.Invoke(trigger, true);
        game.Context.Services.ReanimationDialog.Show(new() { Type = DeathType.Age }).Forget();
        game.World.Run(1);
        var evening = game.World.Registry.Find<EveningView>()!;
        // The site joins the gifts in one row, and Single demands that exactly one picture is
        // active. In the second case story_gift_bridge is set too, yet the site is seen and the
        // bridge must be hidden.
        Assert.Equal(seen, evening.Gifts.Children.Append(evening.Site).Single(picture => picture.IsActive).Name);
    }

    [Fact]
    public void The_top_bar_is_pale_on_the_last_evening_and_can_be_tapped()
    {
        var bar = Data.MainScreen.TopBarView!;
        BringAbout(DeathType.Age);
        game.World.Run(1);
        Assert.InRange(bar.CanvasGroup.Alpha, 0.1, 0.9);
        foreach (var button in new[] { bar.ShopButton, bar.TicketButton, bar.Calendar, bar.IncomeButton, bar.Joy.Button })
            Assert.True(game.World.CanTap(button.Object), button.Object.Name);
        Answer("Let go");
        game.World.Run(1);
        var question = (ConfirmDialogView)Data.UI.CurrentOpenTypedViewCell.Value!;
        Assert.DoesNotMatch("[0-9]", question.Info.Text);

        // Refusing leads back to the offer, and a ticket then lets the hero live on; after that
        // the bar has to be fully opaque again.
        Answer("(no)");
        Answer("One more summer");
        Answer("#AdTicketsDialogView/TicketButton");
        game.World.WaitFor(() => game.Api.Ui.IsMainScreen, 10, "the main screen");
        game.World.Run(1);
        Assert.Equal(1, bar.CanvasGroup.Alpha);
    }

    /// <summary>
    /// Leaves the game just before the first answer. Age returns with the question open and Manual
    /// with the confirmation asked for, but Health and Joy only start the fall, so their scripts
    /// begin by waiting with "(warning)".
    /// </summary>
    private void BringAbout(DeathType end)
    {
        Data.StoryEvents.AutoStories.Clear();
        Data.PlayerInfo.Age = 42;
        game.Context.Services.Trigger.Invoke(GameTriggers.HealthJoyUnlocked, true);
        switch (end)
        {
            case DeathType.Health:
                game.Context.Services.Health.AddAdditionalExpenses(PropertyType.Food, -70);
                break;
            case DeathType.Joy:
                game.Context.Services.Joy.AddAdditionalExpenses(PropertyType.Food, -70);

                // Low joy would lower the hero's health as well, and bring a second warning.
                game.Context.Services.Health.AddAdditionalExpenses(PropertyType.Food, 70);
                break;
            case DeathType.Age:
                Data.StoryEvents.AutoStories.Clear();
                // The end is set for tomorrow and not caused directly, so the game's own calendar
                // has to reach it.
                Data.PlayerInfo.AgeDeathTime = Data.Cycle.CurrentDate.AddDays(1);
                WaitFor(TovlinViewType.ReanimationDialogView);
                break;
            default:
                game.World.Tap("TopBar/Settings");
                Answer("Start a new life");
                break;
        }
    }

    /// <param name="answer">The words on a button, "#" with the path of one, or in brackets something else that the player does.</param>
    private void Answer(string answer)
    {
        // Each answer first gives the step before it a second to take effect, so a window that it
        // opens or closes is in place.
        game.World.Run(1);
        switch (answer)
        {
            case "(warning)":
                WaitFor(TovlinViewType.ConfirmDialogView);
                break;
            case "(chance)":
                WaitFor(TovlinViewType.ReanimationDialogView);
                break;
            case "(page)":
                WaitFor(TovlinViewType.GameOverDialog);
                game.World.Run(1);
                break;
            case "(no)":
                game.TapWords(Text("ui.button.cancel"));
                break;
            case "(no tickets)":
                Data.Currency.Tickets.Set(0);
                break;
            case "(five more years)":
                // Read before the purchase, because the five years have to be added to the old
                // date of death and not to today.
                var end = Data.PlayerInfo.AgeDeathTime;
                game.Api.IAP.BuyProduct("iap.lifetime");
                game.TapWords(Text("local_store.buy"));

                // Until the jingle has ended and the music is back.
                game.World.Run(6);
                game.World.Strike(Key.Escape);
                Assert.Equal(end.AddYears(5), Data.PlayerInfo.AgeDeathTime);
                break;
            case "(tea)":
                game.Api.IAP.BuyProduct("iap.elixir");
                game.TapWords(Text("local_store.buy"));
                game.World.Run(6);
                game.World.Strike(Key.Escape);
                break;
            case "(back)":
                game.World.Strike(Key.Escape);
                break;
            case "(taken away)":
                // Hidden through the service and not by a tap, so the hero must go on living
                // without any answer from the player.
                game.Context.Services.ReanimationDialog.Hide();
                break;
            case "(beside)":
                game.World.TapAt(new(0, -900));
                break;
            // The list pattern takes off the "#" and hands on the rest: "#TopBar/Settings" taps
            // "TopBar/Settings". Anything that matches no case is taken as the words on a button,
            // so a mistyped bracket word would be looked for on the screen.
            case ['#', .. var path]:
                game.World.Tap(path, 20);
                break;
            default:
                game.TapWords(answer);
                break;
        }
    }

    private void WaitFor(ViewType view) => game.World.WaitFor(() => game.Api.Ui.Current.Equals(view), 40, $"{view}");
}
