using System.Numerics;
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Progression.Stories;

/// <summary>Stories in the whole game, played as a player plays them.</summary>
public sealed class StoryPlayTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    private StoryDynamicContainer Data => game.Context.DynamicData.StoryEvents;

    private StoryScreenView? View => game.Context.DynamicData.UI.CurrentOpenTypedViewCell.Value as StoryScreenView;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Who_is_called_again_while_he_is_on_his_way_comes_once()
    {
        var stories = game.Context.Services.Story;
        var guest = Data.AutoStories[0];
        stories.PushToQueue(guest);
        Assert.Equal(guest, stories.TakeNext());
        stories.PushToQueue(guest);
        Data.CompletedStories.Add(guest.Id);
        Assert.Null(stories.TakeNext());
    }

    [Fact]
    public void On_a_quiet_day_a_guest_comes_and_the_answer_counts()
    {
        Data.AutoStories.RemoveAll(story => story.Id != "story_tooth");
        game.Context.Services.Work.SetWorkRaw(game.Context.StaticData.Work.Repository.List.First(work => work.Level == 7).ID);
        game.World.WaitFor(() => game.World.Registry.FindAll<Tovlin.Relations.ImageTextBubbleView>().Any(
            bubble => bubble.Text.Text.EndsWith("it sings.", StringComparison.Ordinal)), 40, "the guest to speak, some days later");
        game.World.Run(1);
        var vehicle = game.Context.DynamicData.MainScreen.View!.MainSceneContent.Transport;
        Assert.Equal(0, vehicle.Color.A);
        game.World.TapAt(new(540, 900));
        game.World.WaitFor(() => View is not null, 5, "the story");
        var today = game.Context.DynamicData.Cycle.CurrentDate;
        game.World.Run(5);
        Assert.Equal(today, game.Context.DynamicData.Cycle.CurrentDate);

        game.World.Tap("StoryWindowView/ButtonA");
        game.World.Run(2);
        Assert.Empty(Data.CompletedStories);
        game.World.Tap("StoryWindowView/OkBtn");
        game.World.Run(5);
        Assert.Equal(1, vehicle.Color.A);
        Assert.Equal(["story_tooth"], Data.CompletedStories);
        Assert.True(game.Api.Ui.IsMainScreen && game.Context.DynamicData.Input.Enable && !game.Api.Story.IsShowing);
        Assert.True(game.Context.DynamicData.Cycle.CurrentDate > today);
    }

    [Fact]
    public void A_tap_is_asked_for_only_once_it_counts()
    {
        var main = game.Context.DynamicData.MainScreen.View!;
        game.Api.Story.PushToQueue("story_parcel");
        game.World.WaitFor(() => main.VisitorHint.IsActive, 20, "the guest");
        Assert.Equal(0, main.VisitorCard.Alpha);
        game.World.WaitFor(() => main.VisitorCard.Alpha > 0 && main.VisitorTap.Object.IsActive, 2, "the guest to arrive");
        game.World.TapAt(new(0, 0));
        game.World.WaitFor(() => View is not null, 2, "the story");

        // Who taps on because he was doing something else hasn't answered.
        game.World.WaitFor(() => View!.QuestionContent is { IsActive: true, Placement.LocalScale.X: 1 }, 9, "the answers");
        var answer = View!.Answers[0].Button.Placement.CanvasBounds().Center;
        for (var tap = 0; tap < 4; tap++)
        {
            game.World.TapAt(answer);
            game.World.Run(0.4);
        }

        game.World.Run(1);
        Assert.True(View.QuestionContent.IsActive);
        game.World.TapAt(answer);
        game.World.Run(1.5);
        Assert.False(View.QuestionContent.IsActive);
    }

    /// <summary>While the guest leaves no tap counts yet, so nothing that could be tapped shows up and goes again.</summary>
    [Fact]
    public void The_goal_comes_back_once_when_the_visit_is_over()
    {
        var main = game.Context.DynamicData.MainScreen.View!;
        var goal = main.GoalContent.Object;
        game.Api.Story.PushToQueue("story_parcel");
        game.World.WaitFor(() => game.Api.Persona.IsGuestWaiting, 20, "the guest");
        game.World.TapAt(new(0, 0));
        game.World.WaitFor(() => View is not null, 2, "the story");
        Answer("A");
        game.World.WaitFor(() => game.Api.Ui.IsMainScreen, 5, "the end of the story");
        List<float> seen = [];
        for (var frame = 0; frame < 48; frame++)
        {
            seen.Add(goal.Get<Group>()!.Alpha);
            game.World.Step();
        }

        Assert.Equal((0, 1), (seen[0], seen[^1]));
        Assert.Equal(seen.Order(), seen);
        Assert.True(game.World.CanTap(main.GoalContent.Hint.Object));
    }

    [Fact]
    public void What_he_keeps_all_his_life_is_not_taken_by_one_tap()
    {
        game.Api.Story.TestShow("story_will");
        foreach (var isTaken in new[] { false, true })
        {
            game.World.Run(6);
            game.World.Tap("StoryWindowView/ButtonB");
            game.World.Run(1);
            var question = game.World.Registry.Find<ConfirmDialogView>()!;
            Assert.Equal("His walking stick", question.Title.Text);
            game.World.Tap(question.Buttons[isTaken ? 1 : 0].Object);
            game.World.Run(2);
            Assert.Equal(!isTaken, game.World.Registry.Find<StoryScreenView>()!.QuestionContent.IsActive);
        }
    }

    [Fact]
    public void No_shop_opens_over_a_question()
    {
        var bar = game.Context.DynamicData.MainScreen.View!.TopBar;
        game.Api.Story.TestShow("story_bench");
        game.World.WaitFor(() => View is { QuestionContent.IsActive: true }, 5, "the question");
        foreach (var key in new[] { bar.ShopButton.Object, bar.TicketButton.Object, bar.TimeManagement.Object.Find("Buy")! })
        {
            key.Get<Button>()!.Press();
            game.World.Run(1);
            Assert.Equal(TovlinViewType.StoryWindowView, game.Api.Ui.Current);
        }
    }

    [Fact]
    public void What_somebody_leaves_in_the_room_stands_there_until_he_comes_back_for_it()
    {
        var pledge = game.Context.DynamicData.MainScreen.View!.MainSceneContent.Pledge;
        game.Context.Services.Currency.Set(CurrencyType.Money, 1_000_000);
        game.Api.Story.TestShow("story_bench");
        Answer("B");
        game.World.Run(2);
        Assert.True(pledge is { Object.IsActive: true, Sprite.Size.X: > 0 });

        game.Api.Story.TestShow("story_steps");
        Answer("A");
        game.World.Run(2);
        Assert.False(pledge.Object.IsActive);
    }

    /// <summary>Not even while she steps forward to speak, and back.</summary>
    [Theory]
    [InlineData("action_event_16", 1)]
    [InlineData("action_event_26", 2)]
    public void Robin_is_never_in_the_room_twice(string guest, int people)
    {
        game.Context.DynamicData.Cycle.Work = false;
        game.Context.Services.Environment.ChangeProperty(PropertyType.Relations, "relation_4");
        var stage = game.Context.DynamicData.MainScreen.View!.MainSceneContent;
        game.Context.Services.MainScreenService.SwitchRelation("relation_4", withDisappear: false).Forget();
        game.World.Run(2);
        game.Api.Persona.ShowGuest(guest).Forget();
        Watch();
        var visitor = game.Context.DynamicData.Persona.Targets!.GuestFigure.Outfit;
        Assert.Equal(people == 1, visitor == stage.Relations.Skeleton.Outfit);
        game.Api.Persona.HideGuest().Forget();
        Watch();
        Assert.Equal((1, false), (stage.Relations.Get<Group>()!.Alpha, game.Api.Persona.HasGuest));

        void Watch()
        {
            for (var i = 0; i < 60; i++)
            {
                game.World.Step();
                if (game.Api.Persona.HasGuest)
                    Assert.Equal(people, 1 + stage.Relations.Get<Group>()!.Alpha);
            }
        }
    }

    [Fact]
    public void The_cat_leaves_his_place_in_the_home_while_he_is_the_guest()
    {
        game.World.Run(3);
        var home = game.Context.DynamicData.MainScreen.View!.Object.GetInChildren<HouseObject>()!.Image;
        var (withCat, withoutCat) = (home.Sprite, game.World.Sprites.Get("homes/bridge-bench.no_cat"));
        game.Api.Story.PushToQueue("story_cat_rent");
        game.World.WaitFor(() => game.Api.Persona.IsGuestWaiting, 20, "the cat");
        Assert.Same(withoutCat, home.Sprite);
        game.World.TapAt(new(0, 0));
        game.World.Run(5);
        Assert.Same(withoutCat, View!.Home.Sprite);
        game.World.Tap("StoryWindowView/ButtonA");
        game.World.Run(2);
        game.World.Tap("StoryWindowView/OkBtn");
        game.World.Run(2);
        Assert.Same(withCat, home.Sprite);
    }

    [Fact]
    public void The_cat_is_not_in_the_room_while_he_lives_with_a_lady()
    {
        var home = game.Context.DynamicData.MainScreen.View!.Object.GetInChildren<HouseObject>()!.Image;
        game.Api.Story.PushToQueue("story_prince_due");
        game.World.WaitFor(() => game.Api.Persona.IsGuestWaiting, 20, "the lawyer");
        game.World.TapAt(new(0, 0));
        game.World.Run(5);
        game.World.Tap("StoryWindowView/ButtonB");
        game.World.Run(2);
        game.World.Tap("StoryWindowView/OkBtn");
        game.World.Run(5);
        Assert.Same(game.World.Sprites.Get("homes/bridge-bench.no_cat"), home.Sprite);
    }

    [Theory]
    [InlineData("home_6", "home/6.main_screen.no_cat")]
    [InlineData("home_7", "home/7.main_screen")]
    public void No_cat_sits_on_the_head_of_a_guest(string home, string picture)
    {
        game.Context.Services.Environment.ChangeProperty(PropertyType.Home, home);
        game.Api.Story.PushToQueue("story_tram");
        game.Api.Story.Show(Data.ShowQueue.Dequeue(), haveAd: false).Forget();
        game.World.WaitFor(() => View is { QuestionContent.IsActive: true }, 5, "the question");
        Assert.Same(game.World.Sprites.Get(picture), View!.Home.Sprite);
    }

    [Fact]
    public void Every_home_has_a_picture_without_the_cat() =>
        Assert.All(game.Context.StaticData.Environments.HousesPrototypes.List, home =>
            Assert.True(game.World.Sprites.Has(PictureKeys.AddressOf(home.Key + ".main_screen") + ".no_cat"), home.Key));

    [Theory]
    [InlineData("OkBtn", 1)]
    [InlineData("Reroll OkBtn", 2)]
    public void Another_try_is_free_and_only_the_last_one_counts(string buttons, int questions)
    {
        (Data.RemoveAds, Data.HaveReroll) = (true, true);
        game.Api.Story.PushToQueue("story_tram");
        game.Api.Story.Show(Data.ShowQueue.Dequeue(), haveAd: false).Forget();
        var asked = 0;
        foreach (var button in buttons.Split(' '))
        {
            game.World.WaitFor(() => View is { QuestionContent.IsActive: true }, 5, "the question");
            asked++;
            game.World.Run(1);
            game.World.Tap("StoryWindowView/ButtonA");
            game.World.Run(2);
            Assert.DoesNotContain("story_tram", Data.CompletedStories);
            game.World.Tap($"StoryWindowView/{button}");
        }

        game.World.Run(3);
        Assert.Equal((questions, true), (asked, Data.CompletedStories.Contains("story_tram")));
    }

    [Fact]
    public void The_OK_stays_where_it_is_when_another_try_is_offered()
    {
        Data.HaveReroll = true;
        game.Api.Story.PushToQueue("story_tram");
        game.Api.Story.Show(Data.ShowQueue.Dequeue(), haveAd: true).Forget();
        game.World.WaitFor(() => View is { QuestionContent.IsActive: true }, 5, "the question");
        game.World.Run(1);
        game.World.Tap("StoryWindowView/ButtonA");
        game.World.WaitFor(() => View is { AnswerContent: { IsActive: true, Placement.LocalScale.X: > 0 } }, 5, "the answer");
        var place = View!.OkBtn.Placement.AnchoredPosition;
        game.World.Run(2);
        Assert.Equal((true, 1), (View.Reroll.Object.IsActive, View.Reroll.Placement.LocalScale.X));
        Assert.Equal(place, View.OkBtn.Placement.AnchoredPosition);
    }

    [Fact]
    public void A_reward_explains_itself_in_the_language_of_the_player()
    {
        var info = game.Context.Services.Reward.CreateReward("ImmediateSalaryReward", 0.5)!.Info!;
        Assert.Equal("Your salary for 15 days.", game.Api.UiTools.RewardText(info).Description);
    }

    [Theory]
    [InlineData("A", "story_pot_paid", "story_pot_mended")]
    [InlineData("B", "story_pot_mended", "story_pot_paid")]
    public void An_answer_is_remembered_and_comes_back_months_later(string answer, string follows, string neverComes)
    {
        var stories = game.Context.Services.Story;
        game.Api.Story.TestShow("story_sock_fund");
        Answer(answer);
        Data.AutoStories.RemoveAll(story => story.Id != follows && story.Id != neverComes);
        game.Context.DynamicData.Work.Level = 15;
        stories.TryPushAutoStory();
        Assert.Empty(Data.ShowQueue);

        game.Context.DynamicData.Cycle.CurrentDate = game.Context.DynamicData.Cycle.CurrentDate.AddMonths(8);
        stories.TryPushAutoStory();
        Assert.Equal(follows, Data.ShowQueue.Dequeue().Id);
        Data.CompletedStories.Add(follows);
        stories.TryPushAutoStory();
        Assert.Empty(Data.ShowQueue);
    }

    [Fact]
    public void Who_comes_for_money_comes_before_who_says_goodbye()
    {
        foreach (var story in Data.AutoStories.Where(story => story.Id is "story_last_wish" or "story_tax_due"))
            story.ConditionCompleteDate = game.Context.DynamicData.Cycle.CurrentDate;
        Assert.True(game.Context.Services.Story.CallUrgentGuest());
        Assert.Equal("story_tax_due", Data.ShowQueue.Peek().Id);
    }

    /// <summary>They come close together, so they keep some distance, and nobody is called out of a shop for them.</summary>
    [Fact]
    public void Old_friends_say_goodbye_in_the_last_months_after_the_last_gift()
    {
        var (data, stories) = (game.Context.DynamicData, game.Context.Services.Story);
        (data.Work.Level, data.PlayerInfo.LifeTimeLeft, data.Cycle.Work) = (20, TimeSpan.FromDays(50), false);
        data.PlayerInfo.AgeDeathTime = data.Cycle.CurrentDate.AddDays(50);
        Data.AutoStories.RemoveAll(story => !story.Prototype.IsFarewell);
        Data.CompletedStories.Add("story_last_wish");
        game.Context.Services.Trigger.Invoke("story_piano_refused", removeAfterInvoke: false);
        Data.LastEventPackEndTime = GameClock.Now;
        WaitMonth();
        Assert.False(stories.CallUrgentGuest(isAtHome: false));

        var guests = new List<string>();
        while (stories.CallUrgentGuest())
        {
            var story = Data.ShowQueue.Dequeue();
            guests.Add(story.Id);
            stories.Complete(stories.GenerateReward(story, story.Actions.Find(answer => answer.Money >= 0)!));
            game.Context.Events.Story.OnStoryEnd.OnNext(story);
            Assert.False(stories.CallUrgentGuest());
            WaitMonth();
        }

        Assert.Equal(["story_last_gift", "story_bye_no", "story_bye_letter", "story_bye_cat"], guests);

        void WaitMonth()
        {
            for (var day = 0; day < 30; day++)
                game.Context.Events.Cycle.DayObservable.OnNext(data.Cycle.CurrentDate);
        }
    }

    /// <summary>The bill is 3000. Whoever has more of it always pays less with his life, and nobody dies of it.</summary>
    [Theory]
    [InlineData(2000, 30, -2000, -4)]
    [InlineData(2900, 30, -2900, -1)]
    [InlineData(0, 30, 0, -12)]
    [InlineData(0, 1, 0, -6)]
    public void Who_can_not_pay_gives_all_that_he_has_and_time_to_live_for_the_rest(int money, int yearsLeft, int paid, int months)
    {
        var (data, stories) = (game.Context.DynamicData, game.Context.Services.Story);
        (data.Work.Salary, data.Currency.Money.Value) = (1000, money);
        data.PlayerInfo.LifeTimeLeft = TimeSpan.FromDays(365 * yearsLeft);
        var story = Data.AutoStories.Find(story => story.Id == "story_tax_due")!;
        var result = stories.GenerateReward(story, stories.Costs.Payable(story, story.Actions[0]));
        Assert.Equal((paid, months), ((int)result.Money, (int?)result.Rewards.Single().Info!.Value));
    }

    /// <summary>25 points of health or joy are a month's pay, and that is worth four months of life.</summary>
    [Theory]
    [InlineData(50, 50, -30, -15, 0)]
    [InlineData(1, 50, 0, -15, -5)]
    [InlineData(5, 3, 0, 0, -8)]
    public void What_he_can_not_give_of_his_health_or_joy_costs_time_to_live(int health, int joy, int healthLost, int joyLost, int months)
    {
        var data = game.Context.DynamicData;
        (data.Health.Value.Value, data.Joy.Value.Value) = (health, joy);
        var answer = new StoryActionPrototype { Health = -30, Happiness = -15 };
        var result = game.Context.Services.Story.GenerateReward(Data.AutoStories[0], answer);
        Assert.Equal((healthLost, joyLost, months), (result.Health, result.Happiness, (int)result.Rewards.Sum(time => time.Info!.Value)));
    }

    [Fact]
    public void A_closed_answer_says_what_it_would_take()
    {
        game.Context.DynamicData.Health.Value.Value = 1;
        game.Context.DynamicData.Work.Salary = 1000;
        game.Context.Services.Currency.Set(CurrencyType.Money, 100_000);
        var story = Data.AutoStories.Find(story => story.Id == "story_site")!;
        var result = game.Context.Services.Story.GenerateReward(story, story.Actions[1]);
        Assert.Equal((story.Actions[1].Health, 0), (result.Health, result.Rewards.Count));
    }

    [Theory]
    [InlineData("story_bruno_bread", 0, true, true)]
    [InlineData("story_lift", 0, true, true)]
    [InlineData("story_tooth_sings", 0, false, true)]
    [InlineData("story_tooth_sings", 1, false, false)]
    [InlineData("story_help_money", 0, false, true)]
    [InlineData("story_ill_again", 1, false, false)]
    [InlineData("story_last_tram", 0, false, true)]
    [InlineData("story_last_tram", 1, false, false)]
    public void Guests_smile_only_at_what_is_good(string id, int answer, bool smilesFirst, bool smilesInTheEnd)
    {
        game.Context.Services.Currency.Set(CurrencyType.Money, 100_000);
        game.Api.Story.TestShow(id);
        game.World.WaitFor(() => View is { QuestionContent.IsActive: true }, 5, "the question");
        var first = View!.CharacterIcon.Sprite;
        Answer($"{(char)('A' + answer)}", isRead: false);
        var last = View!.CharacterIcon.Sprite;
        var address = PictureKeys.AddressOf(game.Context.StaticData.StoryEventPrototype.Data[id].Key);
        Assert.Equal((Face(smilesFirst), Face(smilesInTheEnd)), (first, last));

        Sprite? Face(bool smiles) => game.World.Sprites.Get(smiles ? address : $"{address}.no_smile");
    }

    [Theory]
    [InlineData("story_tooth", 0, "emotions/cry", "emotions/proud")]
    [InlineData("story_pip_lemonade", 0, "sway", "dance")]
    [InlineData("story_cat_rent", 1, "emotions/love", null)]
    public void What_comes_of_an_answer_is_seen(string id, int answer, string hero, string? guest)
    {
        game.Context.Services.Currency.Set(CurrencyType.Money, 100_000);
        game.Api.Story.TestShow(id);
        game.World.WaitFor(() => View is { QuestionContent.IsActive: true }, 5, "the question");
        Assert.False(View!.Hero.Object.IsActive);
        Answer($"{(char)('A' + answer)}", isRead: false);
        Assert.Equal((hero, guest), (Move(View!.Hero.Animation.Skeleton), Move(View.Guest)));
        Assert.True(View.OutcomeThing.Object.IsActive);

        static string? Move(Figure figure) => figure.Object.IsActive ? figure.Current()?.Animation : null;
    }

    [Theory]
    [InlineData("story_pipe", 100_000, 90, "story_pipe.a:True story_pipe.b:True")]
    [InlineData("story_pipe", 100, 90, "story_pipe.a:Instead story_pipe.b:True")]
    [InlineData("story_pipe", 100_000, 2, "story_pipe.a:True story_pipe.b:True")]
    [InlineData("story_pipe", 100, 2, "story_pipe.a:Instead story_pipe.b:True")]
    [InlineData("story_tyre", 100_000, 41, "story_tyre.a:True story_tyre.b:True")]
    [InlineData("story_tyre", 100_000, 40, "story_tyre.a:True story_tyre.weak:Instead")]
    [InlineData("story_tyre", 1900, 40, "story_tyre.a:Instead story_tyre.weak:Instead")]
    [InlineData("story_tax_due", 100_000, 90, "story_tax.a:True story_tax.b:True")]
    [InlineData("story_tax_due", 2000, 90, "story_debt.work:Instead story_tax.b:True")]
    [InlineData("story_tax_due", 100, 90, "story_debt.work:Instead story_tax.b:Instead")]
    [InlineData("story_tax_due", 2000, 15, "story_debt.work:Instead story_tax.b:True")]
    [InlineData("story_tax_due", 100, 15, "story_debt.work:Instead story_tax.b:Instead")]
    [InlineData("story_file_back", 100, 90, "story.later:Instead story_file_back.b:True story_file_back.c:True")]
    [InlineData("story_jam", 100, 90, "story_jam.a:False story_jam.b:True story_jam.c:True")]
    public void Nobody_pays_with_what_he_has_not(string id, int money, int strength, string answers)
    {
        var data = game.Context.DynamicData;
        (data.Work.Salary, data.Currency.Money.Value, data.Health.Value.Value, data.Joy.Value.Value) = (1000, money, strength, strength);
        game.Api.Story.TestShow(id);
        game.World.WaitFor(() => View is { QuestionContent.IsActive: true }, 5, "the question");
        var shown = View!.Answers.Where(answer => answer.Button.Object.IsActive).ToList();
        var grey = game.Context.Services.UiTools.GetSprite("Disabled");
        foreach (var (answer, expected) in shown.Zip(answers.Split(' ').Select(answer => answer.Split(':'))))
        {
            Assert.Equal(Text(expected[0]), answer.Button.Label!.Text);
            Assert.Equal(expected[1] != "False", answer.Button.Get<ButtonDress>()!.Style.Panel != grey);
            Assert.Equal(expected[1] != "True", answer.Heading.Object.IsActive);
            game.World.Run(1);
            if (expected[1] != "False")
                continue;
            game.World.Tap($"StoryWindowView/{answer.Button.Object.Name}");
            game.World.Run(0.2);
            Assert.StartsWith("You need ", game.World.Registry.Find<WarningText>()!.Text.Text, StringComparison.Ordinal);
            game.World.Run(2);
            Assert.True(View is { QuestionContent.IsActive: true });
        }

        Assert.Equal(answers.Split(' ').Length, shown.Count);
    }

    [Theory]
    [InlineData("story_bench", 0, 900, 90, "<sprite name=Money>900/2.5k, the rest in months of life")]
    [InlineData("story_bench", 0, 2480, 90, "<sprite name=Money>2.48k/2.5k, the rest in months of life")]
    [InlineData("story_steps", 1, 900, 21, "Bet lost: <sprite name=Health>21/46")]
    [InlineData("story_tin_dot", 0, 900, 21, "<sprite name=Money>900/5.7k, the rest in months of life")]
    [InlineData("story_after", 1, 900, 21, "Bet lost: <sprite name=Joy>21/41")]
    public void An_answer_says_what_is_missing_for_it(string id, int answer, int money, int strength, string words)
    {
        var data = game.Context.DynamicData;
        (data.Work.Salary, data.Currency.Money.Value, data.Health.Value.Value, data.Joy.Value.Value) = (1000, money, strength, strength);
        var (stories, hints) = (game.Context.Services.Story, new StoryHints(game.Context));
        var story = stories.CreateStory(game.Context.StaticData.StoryEventPrototype.Data[id]);
        Assert.Equal(words, hints.TitleOf(story, stories.Costs.Affordable(story, story.Actions[answer]) ?? story.Actions[answer]));
    }

    /// <summary>In the whole table: nobody is made to pay because he is ill or sad, and no answer kills him.</summary>
    [Fact]
    public void Who_is_at_the_end_of_his_strength_still_has_a_choice()
    {
        var (data, stories) = (game.Context.DynamicData, game.Context.Services.Story);
        (data.Work.Salary, data.Currency.Money.Value, data.Health.Value.Value, data.Joy.Value.Value) = (1000, 1_000_000, 1, 1);
        foreach (var story in game.Context.StaticData.StoryEventPrototype.List.Select(stories.CreateStory))
        {
            var open = story.Actions.Where(answer => answer.Enabled)
                .Select(answer => stories.Costs.Affordable(story, answer)).OfType<StoryActionPrototype>().ToList();
            Assert.True(open.Count > 1, story.Id);
            Assert.All(open, answer => Assert.True(stories.GenerateReward(story, answer) is { Health: >= 0, Happiness: >= 0 }, answer.Id));
        }
    }

    [Theory]
    [InlineData(90, 30, "story_regatta")]
    [InlineData(50, 90, "story_regatta_goose")]
    public void Who_is_well_gets_a_chance_that_who_is_tired_has_missed_for_good(int health, int healthLater, string visitor)
    {
        var (data, stories) = (game.Context.DynamicData, game.Context.Services.Story);
        (data.Work.Level, data.Health.Value.Value) = (22, health);
        Data.AutoStories.RemoveAll(story => !story.Id.StartsWith("story_regatta", StringComparison.Ordinal));
        stories.TryPushAutoStory();
        var visit = Data.ShowQueue.Dequeue();
        Assert.Equal(visitor, visit.Id);
        stories.Complete(stories.GenerateReward(visit, visit.Actions[1]));

        data.Health.Value.Value = healthLater;
        stories.TryPushAutoStory();
        Assert.Empty(Data.ShowQueue);
    }

    /// <summary>Long before the collapse, and later for a rich man it is somebody else.</summary>
    [Theory]
    [InlineData(8, "story_horn")]
    [InlineData(43, "story_bench")]
    public void Somebody_comes_on_the_way_down_and_his_bill_is_announced(int job, string visitor)
    {
        var (data, stories) = (game.Context.DynamicData, game.Context.Services.Story);
        (data.Work.Level, data.Health.Value.Value) = (job, 29);
        game.Context.Services.StuckHelperService.Update();
        var visit = Assert.Single(Data.ShowQueue);
        Assert.Equal(visitor, visit.Id);
        stories.Complete(stories.GenerateReward(visit, visit.Actions[1]));
        game.World.Run(2);
        Assert.Single(Data.OnTheirWay, story => story.IsBill);

        Data.ShowQueue.Clear();
        game.Context.Services.StuckHelperService.Update();
        Assert.Empty(Data.ShowQueue);
    }

    [Fact]
    public void Somebody_comes_to_help_who_is_ill_and_that_help_is_used_up()
    {
        var data = game.Context.DynamicData;
        (data.Work.Level, data.Health.Value.Value) = (8, 10);
        game.Context.Services.StuckHelperService.Update();
        game.Api.Story.Show(Data.ShowQueue.Dequeue(), haveAd: false).Forget();
        game.Context.Services.Story.CompleteAllStories();
        Answer("A");
        game.World.Run(3);
        Assert.Equal(["help_health"], data.StuckHelper.CompletedTriggers);
        Assert.True(data.Health.Value.Value > 30);
    }

    [Fact]
    public void Help_that_had_to_make_way_for_other_help_comes_after_it()
    {
        var (data, stories) = (game.Context.DynamicData, game.Context.Services.Story);
        (data.Work.Level, data.Health.Value.Value, data.Joy.Value.Value) = (8, 10, 10);
        foreach (var visitor in new[] { "story_help_joy", "story_help_health" })
        {
            game.Context.Services.StuckHelperService.Update();
            var visit = Assert.Single(Data.ShowQueue);
            Assert.Equal(visitor, visit.Id);
            Data.ShowQueue.Clear();
            stories.Complete(stories.GenerateReward(visit, visit.Actions[0]));
            data.Health.Value.Value = 10;
        }
    }

    [Theory]
    [InlineData(PropertyType.Health, "story_help_health", "story_ill_again")]
    [InlineData(PropertyType.Joy, "story_help_joy", "story_sad_again")]
    public void The_second_fall_is_harder_than_the_first(PropertyType type, params string[] visits)
    {
        var data = game.Context.DynamicData;
        (data.Work.Level, data.Currency.Money.Value, data.Cycle.Work) = (8, 10_000, false);
        game.Context.Services.Environment.ChangeProperty(PropertyType.Relations, "relation_5");
        foreach (var visit in visits)
        {
            (type == PropertyType.Health ? data.Health.Value : data.Joy.Value).Value = 10;
            game.Context.Services.StuckHelperService.Update();
            Assert.Equal(visit, Data.ShowQueue.Peek().Id);
            game.Api.Story.Show(Data.ShowQueue.Dequeue(), haveAd: false).Forget();
            Answer("A");
            game.World.Run(3);
        }

        Assert.Equal(type == PropertyType.Joy ? "relation_1" : "relation_5", data.Environment[PropertyType.Relations].Current.ID);
    }

    [Theory]
    [InlineData("story_joy_helped", PropertyType.Relations, "", false)]
    [InlineData("story_joy_helped", PropertyType.Relations, "relation_1", false)]
    [InlineData("story_joy_helped", PropertyType.Relations, "relation_2", true)]
    [InlineData("story_reminded", PropertyType.Home, "home_2", false)]
    [InlineData("story_reminded", PropertyType.Home, "home_3", true)]
    [InlineData("story_reminded", PropertyType.Home, "home_prem_1", false)]
    public void Nobody_loses_a_partner_whom_he_has_not_or_a_home_that_costs_nothing(
        string before, PropertyType type, string id, bool isLost)
    {
        var data = game.Context.DynamicData;
        (data.Work.Level, data.Income.NegativeGrowthMonthsCount, data.Currency.Money.Value, data.Joy.Value.Value) = (8, 400, 0, 10);
        game.Context.Services.Environment.ChangeProperty(type, id);
        game.Context.Services.Environment.ChangeProperty(PropertyType.Food, "food_17");
        foreach (var help in new[] { "help_money", "help_course", "help_joy" })
            game.Context.Services.StuckHelperService.FinishTrigger(help);
        game.Context.Services.Trigger.Invoke(before, true);
        game.Context.Services.StuckHelperService.Update();
        Assert.Equal(isLost, Data.ShowQueue.Any(story => story.Actions[0].RewardsStr.Contains($"\"{type}\"")));
    }

    /// <summary>His savings have lasted for more than a year, so all of it has come true at once.</summary>
    [Fact]
    public void Who_lives_beyond_his_means_is_helped_first_pays_with_his_health_or_his_joy_then_and_loses_his_home_at_last()
    {
        var (data, stories) = (game.Context.DynamicData, game.Context.Services.Story);
        (data.Work.Level, data.Income.NegativeGrowthMonthsCount, data.Currency.Money.Value) = (19, 400, 45_000);
        game.Context.Services.Environment.ChangeProperty(PropertyType.Home, "home_19");
        var costs = new List<(string Story, int Cost)>();
        while (costs.Count < 4)
        {
            data.Cycle.CurrentDate = data.Cycle.CurrentDate.AddDays(60);
            game.Context.Services.StuckHelperService.Update();
            var visit = Data.ShowQueue.Dequeue();
            costs.Add((visit.Id, visit.Actions.Max(answer => answer.Health + answer.Happiness)));
            stories.Complete(stories.GenerateReward(visit, visit.Actions[0]));
        }

        Assert.Equal([("story_help_money", 16), ("story_unpaid", -25), ("story_reminders", -30), ("story_bailiff", -20)], costs);
        game.World.Run(5);
        var home = data.Environment[PropertyType.Home].Current.ID;
        Assert.Equal(("home_2", true, 19), (home, game.Context.Services.Environment.IsHouseOwned("home_19"), data.Work.Level));
    }

    [Theory]
    [InlineData("story_captain", "+8icons/joy", "+8icons/health", "+800?icons/money +6?icons/joy -14icons/health")]
    [InlineData("story_birthday", "Life -2 moicons/calendar -300icons/money", "-16icons/joy Robin hurticons/relations")]
    [InlineData("story_line_ink", "+12icons/joy -8icons/health Robin awayicons/relations rememberedicons/keepsake", "+800icons/money Robin awayicons/relations")]
    [InlineData("story_purse", "Life -3 moicons/calendar -300icons/money", "+10?icons/joy Life -7 mo?icons/calendar -300?icons/money")]
    [InlineData("story_horn", "+4icons/health Life -3 moicons/calendar -300icons/money", "-8 nowicons/joy if you lose: -2k in 5 monthsicons/bill")]
    [InlineData("story_tax_year", "pay 3k in 6 monthsicons/bill", "pay 4.5k in 12 monthsicons/bill")]
    [InlineData("story_nine_lives", "+700icons/money", "Life +2 moicons/calendar")]
    [InlineData("story_weekend", "80 → 103icons/joy -300icons/money Life -1 moicons/calendar", "+1.6kicons/money -6icons/joy")]
    [InlineData("story_last_evening", "-100kicons/money for forty like youicons/keepsake", "one warm eveningicons/keepsake", "for fish, mostlyicons/keepsake")]
    [InlineData("story_piano_bank", "Life -9 moicons/calendar -10icons/joy -300icons/money", "Life -9 mo?icons/calendar -10icons/joy -300?icons/money")]
    public void An_answer_shows_what_it_is_good_for_and_what_it_costs_also_when_its_game_is_lost(string story, params string[] expected)
    {
        var data = game.Context.DynamicData;
        (data.Work.Salary, data.Health.Value.Value, data.Joy.Value.Value) = (1000, 80, 80);
        game.Context.StaticData.StoryEventPrototype.Data["story_captain"].Actions[2].Health = -1;
        game.Api.Story.TestShow(story);
        game.World.WaitFor(() => View is { QuestionContent.IsActive: true }, 5, "the question");
        string[] hints =
        [
            .. from answer in View!.Answers.Where(answer => answer.Button.Object.IsActive)
            select string.Join(' ', answer.Hints.Object.GetAllInChildren<StoryHintView>().Select(hint => hint.Sign.Text + hint.Icon.Sprite!.Name)),
        ];
        Assert.Equal(expected, hints);
    }

    [Theory]
    [InlineData("relation_6", "-6/month")]
    [InlineData("", null)]
    public void Whoever_hurts_his_partner_reads_what_he_will_lack(string step, string? joy)
    {
        game.Context.Services.Environment.ChangeProperty(PropertyType.Relations, step);
        var story = game.Context.Services.Story.CreateStory(game.Context.StaticData.StoryEventPrototype.Data["story_birthday"]);
        var hints = new StoryHints(game.Context).Of(story, story.Actions[1]);
        Assert.Contains(hints, hint => hint.Words == Text("love.mark.Hurt"));
        Assert.Equal(joy, hints.Find(hint => hint.Words.EndsWith(Text("label_text_per_month"), StringComparison.Ordinal)).Amount);
    }

    [Fact]
    public void What_he_has_already_is_no_gain()
    {
        var data = game.Context.DynamicData;
        (data.Health.Value.Value, data.Joy.Value.Value) = (data.Health.MaxValue, data.Joy.MaxValue - 3);
        var hints = new StoryHints(game.Context);
        var story = game.Context.Services.Story.CreateStory(game.Context.StaticData.StoryEventPrototype.Data["story_captain"]);
        Assert.Equal(("+8", true), hints.Of(story, story.Actions[0]).ConvertAll(hint => (hint.Words, hint.IsGain)).Single());
        Assert.Equal((Text("story.hint.full"), false), hints.Of(story, story.Actions[1]).ConvertAll(hint => (hint.Words, hint.IsGain)).Single());

        game.Api.Story.TestShow("story_captain");
        game.World.Run(6);
        game.World.Tap("StoryWindowView/ButtonB");
        game.World.Run(3);
        Assert.Equal((false, false), (View!.QuestionContent.IsActive, View.RewardsContainer.IsActive));
        Assert.Empty(game.World.Registry.FindAll<StoryRewardView>());
    }

    [Fact]
    public void Answers_come_after_the_guest_has_spoken_and_a_double_tap_skips_nothing()
    {
        game.Api.Story.TestShow("story_tram");
        game.World.WaitFor(() => View is { QuestionContent.IsActive: true }, 5, "the question");
        Assert.Equal(Text("story_tram.hello"), View!.RightBubble.Text.Text);
        game.World.Run(0.4);

        game.World.Tap("StoryWindowView/ButtonA");
        var ok = View.OkBtn.Object;
        game.World.Run(0.4);
        Assert.False(ok.IsActive);
        game.World.Run(3);
        Assert.Equal((Text("story_tram.a.result"), Text("story_tram.a.word")), (View.DescriptionText.Text, View.RightBubble.Text.Text));
        Assert.True(ok.IsActive);
    }

    /// <summary>The eyes are so high in the picture of the guest.</summary>
    [Theory]
    [InlineData("story_captain", 0.8)]
    [InlineData("story_crab_clerk", 0.62)]
    [InlineData("story_heir", 0.7)]
    [InlineData("story_coat", 0.58)]
    public void Words_hang_on_whoever_speaks_them_however_small_he_is(string id, float eyes)
    {
        game.Api.Story.TestShow(id);
        game.World.WaitFor(() => View is { QuestionContent.IsActive: true }, 5, "the question");
        AssertNear();
        game.World.Tap("StoryWindowView/ButtonA");
        game.World.WaitFor(() => View!.AnswerContent.IsActive && View.RightBubble.Placement.LocalScale.X == 1, 5, "the answer to it");
        AssertNear();

        void AssertNear()
        {
            var guest = (View!.Guest.Object.IsActive ? View.Guest.Placement : View.CharacterIcon.Placement).CanvasBounds();
            var tail = View.RightBubble.Tail.Placement.CanvasBounds();
            var distance = Vector2.Distance(new(tail.Center.X, tail.Y), new(guest.Center.X, guest.Y + guest.Height * eyes));
            Assert.InRange(distance, 0, 150);
        }
    }

    [Theory]
    [InlineData(0.5)]
    [InlineData(1)]
    [InlineData(3)]
    public void A_window_that_is_taken_away_leaves_the_story_for_another_day(double seconds)
    {
        game.Api.Story.PushToQueue("story_tram");
        game.Api.Story.Show(Data.ShowQueue.Dequeue(), haveAd: false).Forget();
        game.World.Run(seconds);
        game.Context.Services.StoryScreenService.ForceHide();
        game.World.Run(1);
        Assert.False(game.Api.Story.IsShowing || Data.CompletedStories.Contains("story_tram")
            || game.Api.Ui.Current.Equals(TovlinViewType.StoryWindowView));
    }

    private void Answer(string letter, bool isRead = true)
    {
        game.World.Run(2.5);
        game.World.Tap($"StoryWindowView/Button{letter}");
        game.World.Run(2);
        if (!isRead)
            return;
        game.World.Tap("StoryWindowView/OkBtn");
        game.World.WaitFor(() => !game.Api.Story.IsShowing);
    }
}
