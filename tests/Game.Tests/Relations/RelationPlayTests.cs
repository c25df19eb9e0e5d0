/*
 * Plays the relations window of a whole game by pressing buttons by name, and compares the result
 * with the data of the person, the money and the partner on the main screen. Open starts a game
 * and shows the window, Meet gets to know Robin, Act performs an action and closes its result, and
 * Leave goes back to the main screen. Where taps would take too long, tests write joy, tags or
 * money directly and open the view again. World time passes only through Run and the rests after
 * presses, so tasks are started without waiting for them.
 */
using Tovlin.Engine.Headless;
using Tovlin.Engine.Tests.Pictures;

namespace Tovlin.Game.Tests.Relations;

public sealed class RelationPlayTests
{
    [Fact]
    public void A_love_story_can_be_played_by_taps_and_is_saved()
    {
        // Three games in turn use this folder, so what the first one saves is what the others
        // read.
        using var folder = new AssetFolder();
        (int Joy, float Affinity, int Energy) left;
        using (var game = Open(folder.Root))
        {
            var robin = Meet(game);
            Act(game, "AskBeGirlfriend");
            // Robin refuses, and the question still costs 3 of 10 energy.
            Assert.Equal(("Friend", 49, 7), (robin.MainTag, robin.Joy, robin.Energy));
            Assert.True(robin.Affinity < robin.Prototype.Affinity);
            // Each time together costs 2 energy, so 7 falls to 1, too little for the question that
            // follows.
            for (var i = 0; i < 3; i++)
                Act(game, "SpendTime");

            // Robin is too tired: nothing happens until the player has been away for a while.
            game.Press("AskBeGirlfriend/Pick");
            Assert.Equal(("Friend", 1), (robin.MainTag, robin.Energy));
            game.Api.ApplyOfflineTime(3601);
            // The wish is added behind the window's back, so the person is left and visited again
            // to make it appear.
            game.Context.Services.Relations.Service!.AddWish(robin, "dance");
            game.Press("Back");
            Visit(game, "Robin");
            var money = Money(game);
            game.Press("Wish/Apply");
            Assert.StartsWith("A night of dancing.", game.Shown<Label>("RelationResultView/Text").Text);
            game.Press("RelationResultView/Apply");
            // Fulfilling the wish costs 240 and clears it.
            Assert.Equal((money - 240, null), (Money(game), robin.Wish));

            // The same question that was refused at the start is now accepted, and the main screen
            // has a new partner once the window is closed.
            Act(game, "AskBeGirlfriend");
            Assert.Equal(2, robin.TagLevel);
            Leave(game);
            Assert.Equal(("person_robin", 1), (Partner(game), game.Context.DynamicData.Relation.Bonuses.Joy));

            Reopen(game);
            Visit(game, "Robin");
            Act(game, "AskBroke");
            Leave(game);
            Assert.Equal("", Partner(game));
            // Noted after the parting, to be compared with what the third game loads.
            left = (robin.Joy, robin.Affinity, robin.Energy);
            game.World.Life.Quit();
            game.End();
        }

        // A game in which the relations are not opened has none loaded. Its hard save must not
        // replace the stored people with this empty list, which the third game then confirms.
        using (var asleep = new WholeGame(folder.Root).UntilReady())
        {
            Assert.Null(asleep.Api.Relation);
            Assert.Empty(asleep.Context.DynamicData.Relation.Relations);
            asleep.Api.HardSave();
            asleep.World.Life.Quit();
        }

        // Opening the window loads the relations. The log still counts the three times together
        // from the first game.
        using var again = Open(folder.Root);
        var known = Robin(again);
        Assert.Equal(
            ("Exes", left, 3), (known.MainTag, (known.Joy, known.Affinity, known.Energy), known.Log.UseCount[ActionType.SpendTime]));
        again.End();
    }

    [Theory]
    [InlineData(true, 20_000, 1)]
    [InlineData(false, 20_000, 0)]
    [InlineData(true, 0, 0)]
    public void A_present_counts_only_if_it_was_chosen_and_paid(bool chooses, double money, int given)
    {
        using var game = Open();
        var robin = Meet(game);
        game.Context.DynamicData.Currency.Money.Set(money);
        game.Press("Gift/Pick");
        if (chooses)
            game.Press("Option");
        game.Press("ChooseOptionWindowView/Apply");
        if (given > 0)
            game.Press("RelationResultView/Apply");
        // The dialog comes only in the row where an option was chosen but there is no money.
        // Without a choice, pressing Apply has no effect.
        Assert.Equal(chooses && given == 0, game.Api.Ui.ViewService.Exists(TovlinViewType.ConfirmDialogView));
        // A present that was given costs 2 of the 10 energy; one that was not costs none.
        Assert.Equal((given, 10 - 2 * given), (game.Context.DynamicData.Relation.GiveGiftCount, robin.Energy));
        Assert.Equal(given > 0, Money(game) < money);
        game.End();
    }

    [Theory]
    [InlineData("Talk it over", "Wife")]
    [InlineData("Part as friends", "Exes")]
    public void A_partner_without_joy_starts_the_story_about_breaking_up(string answer, string tag)
    {
        using var game = Open();
        Leave(game);
        // The reward makes Robin his wife directly, without playing the way there.
        game.Api.Reward.CreateReward("RelationReward", """{"Id": "person_robin", "Tag": "Wife"}""")!.Apply();
        game.World.Run(4);
        Robin(game).Joy = 1;
        // The monthly update notices the low joy and starts the story. Both answers end with a joy
        // of 30; only the tag differs.
        game.Api.Relation!.UpdateMonth();
        Answer(game, answer);
        Assert.Equal((tag, 30), (Robin(game).MainTag, Robin(game).Joy));
        game.End();
    }

    [Fact]
    public void The_story_about_breaking_up_comes_once_for_each_person_and_can_come_again_later()
    {
        using var game = Open();
        Leave(game);
        var (hub, robin, dot) = (game.Api.Relation!, Robin(game), Dot(game));
        (robin.MainTag, robin.Joy, dot.MainTag) = ("GirlFriend", 0, "Wife");
        // Two updates in a row while the talk is still open must start it only once.
        hub.UpdateMonth();
        hub.UpdateMonth();

        // While Robin is talking, a rival appears, so that Dot, the wife, wants to talk as well.
        hub.ReplaceTag(hub.AddRelation("person_juno")!, "Wife");
        // The talks come one after the other, first Robin's, then Dot's, so the order of the
        // answers matters. Afterwards no story may be left on the screen.
        Answer(game, "Talk it over");
        Answer(game, "Part as friends");
        Assert.Equal(("GirlFriend", 30, "Exes", false), (robin.MainTag, robin.Joy, dot.MainTag, game.Api.Story.IsShowing));

        // Once a talk is over, a new fall to 0 joy can start another with the same person.
        robin.Joy = 0;
        hub.UpdateMonth();
        Answer(game, "Part as friends");
        Assert.Equal("Exes", robin.MainTag);
        game.End();
    }

    [Fact]
    public void A_talk_about_breaking_up_that_still_waits_ends_with_its_life()
    {
        using var game = Open();
        Leave(game);
        var (robin, dot) = (Robin(game), Dot(game));
        (robin.MainTag, robin.Joy, dot.MainTag) = ("GirlFriend", 0, "Wife");
        game.Api.Relation!.UpdateMonth();
        // Two seconds bring Robin's talk onto the screen, so that Dot's talk, caused by the new
        // wife, has to wait behind it. Neither may survive into the next life.
        game.World.Run(2);
        game.Api.Relation.ReplaceTag(game.Api.Relation.AddRelation("person_juno")!, "Wife");
        BeginNextLife(game);
        Assert.False(game.Api.Story.IsShowing);
        game.End();
    }

    [Fact]
    public void A_result_that_is_still_on_the_screen_does_not_reach_the_next_life()
    {
        using var game = Open();
        var robin = Meet(game);
        (robin.Joy, robin.Affinity) = (100, 100);
        // The result is deliberately not closed, so its consequences are still pending when the
        // life ends.
        game.Press("AskBeGirlfriend/Pick");
        Assert.True(HasResult(game));
        BeginNextLife(game);
        // Robin is the object from the former life; even there the tag must still be the old one.
        Assert.Equal(("", "Friend"), (Partner(game), robin.MainTag));
        game.End();
    }

    [Fact]
    public void A_wedding_leads_to_the_story_about_breaking_up_with_the_present_wife()
    {
        using var game = Open();
        var robin = Robin(game);
        (robin.MainTag, robin.Joy, robin.Affinity, Dot(game).MainTag) = ("Fiancee", 100, 80, "Wife");
        game.Context.DynamicData.Currency.Money.Set(200_000);
        // Robin is shown only after tag, joy and money are set, so that the view offers what fits
        // a fiancee.
        game.Context.Services.Relations.Screen!.ShowRelationInfo(robin);
        game.Press("AskBeWife/Pick");
        game.Press("Option");
        game.Press("ChooseOptionWindowView/Apply");
        game.Press("RelationResultView/Apply");
        // The wedding makes a second wife, so Dot's talk follows without a monthly update.
        Answer(game, "Part as friends");
        Assert.Equal(("Wife", "Exes"), (robin.MainTag, Dot(game).MainTag));
        game.End();
    }

    /// <summary>
    /// The limit grows with his money: all of it at 10,000, 25,000 at 60,000 and 50,000 at 200,000.
    /// Without money the slider still reaches 1, but nothing is handed over.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(10_000, 10_000, 10_000)]
    [InlineData(60_000, 25_000, 25_000)]
    [InlineData(200_000, 50_000, 50_000)]
    public void The_player_can_give_only_as_much_money_as_he_has_and_up_to_a_limit(double money, float limit, float given)
    {
        using var game = Open();
        var robin = Meet(game);
        game.Context.DynamicData.Currency.Money.Set(money);
        game.Press("GiveMoney/Pick");
        var slider = game.Shown<ChooseMoneySliderWindowView>("ChooseMoneySliderWindowView").Slider;
        Assert.Equal(limit, slider.Max);
        slider.Value = limit;
        game.Press("ChooseMoneySliderWindowView/Apply");
        Assert.Equal((money - given, robin.Prototype.Money + given), (Money(game), robin.Money));
        game.End();
    }

    /// <summary>
    /// Closing the dialog leaves the count at 0 and shows no result; paying with a ticket counts
    /// the request and shows one.
    /// </summary>
    [Theory]
    [InlineData("CloseButton", 0)]
    [InlineData("TicketButton", 1)]
    public void Asking_for_money_costs_an_advert_or_a_ticket(string choice, int asked)
    {
        using var game = Open();
        Meet(game);
        game.Press("AskMoney/Pick");
        game.Press("AdTicketsDialogView/" + choice, rest: 2);
        Assert.Equal((asked, asked > 0), (game.Context.DynamicData.Relation.AskMoneyCount, HasResult(game)));
        game.End();
    }

    [Fact]
    public void A_special_result_replaces_the_usual_one_and_an_additional_result_comes_once()
    {
        using var game = Open();
        var robin = Meet(game);
        (robin.Log.UseCount[ActionType.Сompliment], robin.Log.UseCount[ActionType.SpendTime]) = (6, 4);
        // Six compliments are already logged, so this is the seventh, which has a special result.
        // Robin's joy stays as it was, and only 1 energy is spent.
        game.Press($"{ActionType.Сompliment}/Pick");
        Assert.Contains("seven this year", ReadResult(game));
        Assert.Equal((robin.Prototype.Joy, 9), (robin.Joy, robin.Energy));

        // Four times together are logged, so this is the fifth. Act closes the usual result, and
        // the additional one appears after it; the sixth time brings none.
        Act(game, "SpendTime");
        Assert.Contains("ring the bell", ReadResult(game));
        Act(game, "SpendTime");
        Assert.False(HasResult(game));
        game.End();
    }

    [Fact]
    public void The_player_is_told_of_a_missed_wish_at_the_next_visit()
    {
        using var game = Open();
        var (robin, service, money) = (Meet(game), game.Context.Services.Relations.Service!, Money(game));
        game.Press("Back");
        service.AddWish(robin, "chips");
        // The first month leaves the wish open, the second makes it missed. The news waits until
        // the person is visited.
        service.MonthUpdate();
        Assert.False(robin.Wish!.Completed);
        service.MonthUpdate();
        Visit(game, "Robin");
        Assert.StartsWith("Chips on the pier. She says", ReadResult(game));
        // The missed wish is gone and has lowered the joy to 46, but cost no money, and the
        // message does not come a second time.
        Assert.Equal((null, 46, money, false), (robin.Wish, robin.Joy, Money(game), HasResult(game)));
        game.End();
    }

    [Fact]
    public void The_list_of_a_months_changes_shows_zero_and_ageing_as_losses()
    {
        using var game = Open();
        Leave(game);
        var (card, health) = (game.Context.Services.PlayerScreen, game.Context.DynamicData.Health);
        game.Context.Services.Relations._OpenPlayerScreen();
        game.World.Run(1);
        (health.Rate, health.AdditionalBonus[PropertyType.Clothes], health.Expenses.Value) = (2, 3, -7);

        // The total is the value of Expenses alone, not a sum with the 3 from clothes and the 2
        // from ageing.
        var column = card.GetData().Health;
        Assert.Equal(-7, column.Total);
        Assert.Matches(@"\+</color> <sprite name=""Cloth""> <#\w{6}>3<", $"{column.Income}");
        // The yearly rate appears among the losses, under the clock.
        Assert.Matches(@"\+</color> <sprite name=""clock""> <#\w{6}>2<", $"{column.Expense}");
        // An amount of 0.04 is shown as 0 and still carries a minus sign.
        Assert.Equal("-<sprite name=\"Joy\">0", card.FormatMainExpenses(0.04f, "Joy", colored: false));
        game.End();
    }

    [Fact]
    public void The_hero_in_the_player_window_changes_his_looks_at_once()
    {
        using var game = Open();
        Leave(game);
        game.Context.Services.Relations._OpenPlayerScreen();
        game.World.Run(1);
        var hero = game.World.Registry.Find<CharacterBannerWithBubble>()!.Animation.Animation;
        var info = game.Context.DynamicData.PlayerInfo;
        // The outfit is noted before the change, since the same figure is looked at again while
        // the window stays open.
        var before = hero.Skeleton.Outfit;
        game.Context.Services.Environment.ChangeProperty(PropertyType.Clothes, "clothes_5");
        game.World.Run(0.2);
        Assert.NotEqual(before, hero.Skeleton.Outfit);

        // The age is set before GrowOldState is raised, so that whoever is told of the change
        // reads the new age. Greying shows in the figure's source, silver in its outfit.
        info.Age = PlayerUtils.GreyingAge;
        info.GrowOldState.Value++;
        game.World.Run(0.2);
        Assert.Contains("greying", hero.Skeleton.Source);

        info.Age = PlayerUtils.SilverAge;
        info.GrowOldState.Value++;
        game.World.Run(0.2);
        Assert.Contains("silver", hero.Skeleton.Outfit);
        game.End();
    }

    [Fact]
    public void The_scene_with_the_bed_ends_after_five_taps()
    {
        using var game = Open();
        // The task is kept and not awaited, because the scene goes on only while the test runs the
        // world.
        var night = game.Context.Services.Relations.Screen!.PlayAskSex();
        for (var i = 0; i < 5; i++)
        {
            // The long pause before the last tap shows that time alone does not end the scene.
            game.World.Run(i == 4 ? 5 : 0.4);
            Assert.False(night.IsCompleted);
            game.Press("Bed", rest: 0.1);
        }

        // The scene needs some seconds after the fifth tap to close.
        game.World.Run(4);
        Assert.True(night.IsCompletedSuccessfully);
        game.End();
    }

    [Fact]
    [Trait("Category", "Pictures")]
    public void Pictures()
    {
        using var game = Open();
        game.World.Save("relations-1-list");
        Visit(game, "Pia Pomsel");
        game.World.Save("relations-2-meeting");
        game.Press("AcceptButton");
        // Tag, wish, energy and money are written directly, and the person is shown again
        // afterwards so that the picture contains them.
        game.Api.Relation!.ReplaceTag(Robin(game), "GirlFriend");
        game.Context.Services.Relations.Service!.AddWish(Robin(game), "umbrella");
        Robin(game).Energy = 2;
        game.Context.DynamicData.Currency.Money.Set(12_480);
        game.Context.Services.Relations.Screen!.ShowRelationInfo(Robin(game));
        game.World.Run(2);
        game.World.Save("relations-3-person");
        game.Press("Gift/Pick");
        game.Press("Option");
        game.World.Save("relations-4-options");
        game.Press("ChooseOptionWindowView/Apply", rest: 1.5);
        game.World.Save("relations-5-result");
        game.Press("RelationResultView/Apply");
        game.Press("StatsButton");
        game.World.Save("relations-6-traits");
        game.Context.Services.Relations.Screen.PlayAskSex().Forget();
        game.World.Run(1);
        game.Press("Bed");
        game.World.Save("relations-7-night");
        game.Api.Ui.Hide(TovlinViewType.RelationWindowView);
        game.World.Run(4);
        game.Context.Services.Relations._OpenPlayerScreen();
        game.World.Run(2);
        game.World.Save("relations-8-player");
        game.End();
    }

    /// <summary>
    /// Work is switched off so that the working day does not interfere with the taps. A folder is
    /// passed only where a save has to outlive the game.
    /// </summary>
    private static WholeGame Open(string? folder = null)
    {
        var game = new WholeGame(folder).UntilReady();
        game.World.Run(2);
        game.Context.DynamicData.Cycle.Work = false;
        Reopen(game);
        return game;
    }

    private static void Reopen(WholeGame game)
    {
        game.Context.Services.Relations._OpenRelations().Forget();
        game.World.Run(1);
    }

    /// <summary>
    /// The four seconds leave time for a changed partner to reach the main screen, which is why
    /// tests look at Partner only after this.
    /// </summary>
    private static void Leave(WholeGame game)
    {
        game.Press("RelationWindowView/CloseButton", rest: 4);

        // The hero says something about a new partner, and a tap closes it.
        game.World.TapAt(new(0, 400));
        game.World.Run(1);
    }

    /// <summary>
    /// Twenty seconds cover the death and the loading; the check makes sure that the new life is
    /// really running before a test goes on.
    /// </summary>
    private static void BeginNextLife(WholeGame game)
    {
        game.Api.Session.LoadingAfterDeath().Forget();
        game.World.Run(20);
        Assert.True(game.Context.DynamicData.GameApi.IsGameCycleActive);
    }

    /// <summary>
    /// Find gives null until the relations are loaded, so the window has to be opened first.
    /// </summary>
    private static Relation Robin(WholeGame game) => game.Context.DynamicData.Relation.Relations.Find(one => one.Id == "person_robin")!;

    /// <summary>
    /// Adding a person who is already there gives back the same relation, so Dot can be asked for
    /// repeatedly without losing the tag.
    /// </summary>
    private static Relation Dot(WholeGame game) => game.Api.Relation!.AddRelation("person_dot")!;

    private static bool HasResult(WholeGame game) =>
        game.Shown<RelationWindowView>("RelationWindowView").RelationResultView.Object.ActiveSelf;

    private static string ReadResult(WholeGame game)
    {
        var text = game.Shown<Label>("RelationResultView/Text").Text;
        game.Press("RelationResultView/Apply");
        return text;
    }

    /// <summary>
    /// The pauses let the story appear, then the reply to the answer, then the end after OK. The
    /// answer is found by its words on the screen.
    /// </summary>
    private static void Answer(WholeGame game, string answer)
    {
        game.World.Run(5);
        game.TapWords(answer);
        game.World.Run(6);
        game.TapWords("OK");
        game.World.Run(4);
    }

    private static double Money(WholeGame game) => game.Context.DynamicData.Currency.Money.Value;

    private static string Partner(WholeGame game) => game.Context.DynamicData.Environment[PropertyType.Relations].Current.ID;

    /// <summary>
    /// The first visit leads to the meeting, which has to be accepted; only the second shows the
    /// person with the actions.
    /// </summary>
    private static Relation Meet(WholeGame game)
    {
        Visit(game, "Robin");
        game.Press("AcceptButton");
        Visit(game, "Robin");
        return Robin(game);
    }

    /// <summary>
    /// The name is the text shown in the list. Lines are gathered from every group, and First
    /// throws if nobody has that name.
    /// </summary>
    private static void Visit(WholeGame game, string name)
    {
        var lines = game.Shown<RelationListContent>("RelationListContent").Grid.Active
            .SelectMany(group => group.Get<RelationGroupView>()!.Grid.Active).Select(line => line.Get<RelationLineView>()!);
        game.World.Tap(lines.First(line => line.Name.Text == name).Pick.Object);
        game.World.Run(0.6);
    }

    /// <summary>
    /// Expects the action to have a result. Where nothing happens, as with a tired Robin, tests
    /// press the button themselves.
    /// </summary>
    private static void Act(WholeGame game, string action)
    {
        game.Press(action + "/Pick");
        game.Press("RelationResultView/Apply");
    }
}
