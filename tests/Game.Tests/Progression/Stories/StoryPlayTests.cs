/*
 * Plays stories in a running game, from the guest's arrival through question and answer to the
 * return to the main screen. Some tests wait for the guest and tap as a player would; others open
 * a story directly or call the story service to check who comes next. Each test case has its own
 * game, which the Data and View properties look into. Nothing moves unless a test runs the world,
 * so taps and checks stand between calls of Run, Step and WaitFor.
 */
using System.Numerics;
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Progression.Stories;

/// <summary>Stories in the whole game, played as a player plays them.</summary>
public sealed class StoryPlayTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each case, so a test may remove stories or change dates
    /// without touching the others.
    /// </summary>
    private readonly WholeGame game = new WholeGame().UntilReady();

    private StoryDynamicContainer Data => game.Context.DynamicData.StoryEvents;

    /// <summary>
    /// Looks up the open window on each call and is null while another one is open. That lets
    /// WaitFor ask for it again and again until the story appears; a window kept from earlier could
    /// be out of date.
    /// </summary>
    private StoryScreenView? View => game.Context.DynamicData.UI.CurrentOpenTypedViewCell.Value as StoryScreenView;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Who_is_called_again_while_he_is_on_his_way_comes_once()
    {
        var stories = game.Context.Services.Story;
        var guest = Data.AutoStories[0];
        stories.PushToQueue(guest);
        Assert.Equal(guest, stories.TakeNext());
        // The same guest is queued again after he was taken out. Once his id is among the
        // completed stories, TakeNext must pass over this second entry and return null.
        stories.PushToQueue(guest);
        Data.CompletedStories.Add(guest.Id);
        Assert.Null(stories.TakeNext());
    }

    [Fact]
    public void On_a_quiet_day_a_guest_comes_and_the_answer_counts()
    {
        // Leaves a single story to choose from, so that it is certain who comes.
        Data.AutoStories.RemoveAll(story => story.Id != "story_tooth");
        game.Context.Services.Work.SetWorkRaw(game.Context.StaticData.Work.Repository.List.First(work => work.Level == 7).ID);
        // The guest is known by the end of his words. The wait covers the days that pass before he
        // comes and his way in.
        game.World.WaitFor(() => game.World.Registry.FindAll<Tovlin.Relations.ImageTextBubbleView>().Any(
            bubble => bubble.Text.Text.EndsWith("it sings.", StringComparison.Ordinal)), 40, "the guest to speak, some days later");
        game.World.Run(1);
        var vehicle = game.Context.DynamicData.MainScreen.View!.MainSceneContent.Transport;
        // The vehicle is invisible while the guest is there, and must be back at full alpha after
        // the story.
        Assert.Equal(0, vehicle.Color.A);
        game.World.TapAt(new(540, 900));
        game.World.WaitFor(() => View is not null, 5, "the story");
        var today = game.Context.DynamicData.Cycle.CurrentDate;
        game.World.Run(5);
        // Five seconds with the window open must not move the date. The last check of the test
        // shows that the days go on again afterwards.
        Assert.Equal(today, game.Context.DynamicData.Cycle.CurrentDate);

        game.World.Tap("StoryWindowView/ButtonA");
        game.World.Run(2);
        // The choice alone completes nothing; the story counts only after the OK below.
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
        // The hint shows while the guest is still on his way, but the call to tap stays invisible
        // until he has arrived. The tap further down must then open the story at once.
        Assert.Equal(0, main.VisitorTap.Alpha);
        game.World.WaitFor(() => main.VisitorTap.Alpha > 0, 2, "the guest to arrive");
        game.World.TapAt(new(0, 0));
        game.World.WaitFor(() => View is not null, 2, "the story");
    }

    [Fact]
    public void No_shop_opens_over_a_question()
    {
        var bar = game.Context.DynamicData.MainScreen.View!.TopBar;
        game.Api.Story.TestShow("story_bench");
        game.World.WaitFor(() => View is { QuestionContent.IsActive: true }, 5, "the question");
        foreach (var key in new[] { bar.ShopButton.Object, bar.TicketButton.Object })
        {
            // Press works the button itself instead of tapping a point on the screen, so the test
            // doesn't depend on the window lying over it.
            key.Get<Button>()!.Press();
            game.World.Run(1);
            Assert.Equal(TovlinViewType.StoryWindowView, game.Api.Ui.Current);
        }
    }

    [Fact]
    public void What_somebody_leaves_in_the_room_stands_there_until_he_comes_back_for_it()
    {
        var pledge = game.Context.DynamicData.MainScreen.View!.MainSceneContent.Pledge;
        // Enough money that the answers need not be swapped for ones that he can afford.
        game.Context.Services.Currency.Set(CurrencyType.Money, 1_000_000);
        game.Api.Story.TestShow("story_bench");
        Answer("B");
        game.World.Run(2);
        // An active object with an empty picture would show nothing, so the width of the sprite is
        // checked too.
        Assert.True(pledge is { Object.IsActive: true, Sprite.Size.X: > 0 });

        game.Api.Story.TestShow("story_steps");
        Answer("A");
        game.World.Run(2);
        // The second story, not the passing of time, takes the thing away again.
        Assert.False(pledge.Object.IsActive);
    }

    /// <summary>Not even while she steps forward to speak, and back.</summary>
    [Theory]
    [InlineData("action_event_16", 1)]
    [InlineData("action_event_26", 2)]
    public void Robin_is_never_in_the_room_twice(string guest, int people)
    {
        // Holds the days, so that no other guest comes in while the figures are watched.
        game.Context.DynamicData.Cycle.Work = false;
        game.Context.Services.Environment.ChangeProperty(PropertyType.Relations, "relation_4");
        var stage = game.Context.DynamicData.MainScreen.View!.MainSceneContent;
        game.Context.Services.MainScreenService.SwitchRelation("relation_4", withDisappear: false).Forget();
        game.World.Run(2);
        // Not awaited, so that Watch can look at the room while the guest is still coming in.
        game.Api.Persona.ShowGuest(guest).Forget();
        Watch();
        var visitor = game.Context.DynamicData.Persona.Targets!.GuestFigure.Outfit;
        // In the case with one person the guest wears the partner's outfit, so it is she who
        // visits. In the other case the outfits differ and both may be seen.
        Assert.Equal(people == 1, visitor == stage.Relations.Skeleton.Outfit);
        game.Api.Persona.HideGuest().Forget();
        Watch();
        // Once the guest has gone, the partner must be fully visible again, whichever case it was.
        Assert.Equal((1, false), (stage.Relations.Get<Group>()!.Alpha, game.Api.Persona.HasGuest));

        void Watch()
        {
            // Looks after each single step, because a figure seen twice for a moment would be
            // missed by a check at the end. The guest counts as one and the partner as her alpha:
            // 1 + 0 is one person, 1 + 1 is two. A half-faded partner gives 1.5 and fails in both
            // cases.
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
        // The usual picture is remembered before the guest is called, to compare with it after he
        // has left.
        var (withCat, withoutCat) = (home.Sprite, game.World.Sprites.Get("homes/bridge-bench.no_cat"));
        game.Api.Story.PushToQueue("story_cat_rent");
        game.World.WaitFor(() => game.Api.Persona.IsGuestWaiting, 20, "the cat");
        Assert.Same(withoutCat, home.Sprite);
        game.World.TapAt(new(0, 0));
        game.World.Run(5);
        // The story window has its own picture of the home, which must leave the cat out as well.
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
        // Here the guest is a lawyer, and answer B is what sends the cat away. So the picture
        // without him must remain after the window has closed, unlike after the cat's own visit.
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
        // In home_6 the cat is left out for a guest who is not the cat, while home_7 keeps its
        // usual picture. Both are compared as the same sprite object.
        Assert.Same(game.World.Sprites.Get(picture), View!.Home.Sprite);
    }

    /// <summary>
    /// Takes the homes from the static data, so a new home without such a picture fails here.
    /// Assert.All goes through the whole list before it reports, and the key names each home that
    /// lacks one.
    /// </summary>
    [Fact]
    public void Every_home_has_a_picture_without_the_cat() =>
        Assert.All(game.Context.StaticData.Environments.HousesPrototypes.List, home =>
            Assert.True(game.World.Sprites.Has(PictureKeys.AddressOf(home.Key + ".main_screen") + ".no_cat"), home.Key));

    /// <summary>
    /// The buttons are pressed in turn, one for each round: "Reroll OkBtn" asks the question twice,
    /// "OkBtn" once.
    /// </summary>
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
            // Checked before the button is pressed, so it holds for the first try and for the
            // repeated one: an answer on show has not counted yet.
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
        // Waits only until the answer begins to grow, so that the place of the OK is noted early,
        // before the offer of another try has settled.
        game.World.WaitFor(() => View is { AnswerContent: { IsActive: true, Placement.LocalScale.X: > 0 } }, 5, "the answer");
        var place = View!.OkBtn.Placement.AnchoredPosition;
        game.World.Run(2);
        // A scale of 1 shows that the other button is fully there; otherwise the comparison of
        // places below would prove nothing.
        Assert.Equal((true, 1), (View.Reroll.Object.IsActive, View.Reroll.Placement.LocalScale.X));
        Assert.Equal(place, View.OkBtn.Placement.AnchoredPosition);
    }

    [Fact]
    public void A_reward_explains_itself_in_the_language_of_the_player()
    {
        var info = game.Context.Services.Reward.CreateReward("ImmediateSalaryReward", 0.5)!.Info!;
        // The amount is a share of a month's pay: 0.5 of 30 days is 15 days.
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
        // Keeps just the two possible sequels, so that an empty queue means that neither of them
        // may come.
        Data.AutoStories.RemoveAll(story => story.Id != follows && story.Id != neverComes);
        // Set before the first attempt, so that the date is the only thing that differs between it
        // and the second.
        game.Context.DynamicData.Work.Level = 15;
        stories.TryPushAutoStory();
        Assert.Empty(Data.ShowQueue);

        game.Context.DynamicData.Cycle.CurrentDate = game.Context.DynamicData.Cycle.CurrentDate.AddMonths(8);
        stories.TryPushAutoStory();
        Assert.Equal(follows, Data.ShowQueue.Dequeue().Id);
        // With the right sequel marked as done, the other one is the only candidate left, and it
        // must still stay away.
        Data.CompletedStories.Add(follows);
        stories.TryPushAutoStory();
        Assert.Empty(Data.ShowQueue);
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
        // Noted while the question is up, because the answer may change the face in the same
        // window.
        var first = View!.CharacterIcon.Sprite;
        // The number becomes a letter: 0 gives A, 1 gives B. The answer is left unread, so that
        // the window is still open for the second look.
        Answer($"{(char)('A' + answer)}", isRead: false);
        var last = View!.CharacterIcon.Sprite;
        var address = PictureKeys.AddressOf(game.Context.StaticData.StoryEventPrototype.Data[id].Key);
        Assert.Equal((Face(smilesFirst), Face(smilesInTheEnd)), (first, last));

        // A face without a smile is a picture of its own, under the same address with a suffix.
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
        // The hero isn't in the window during the question; he appears only with the outcome.
        Assert.False(View!.Hero.Object.IsActive);
        Answer($"{(char)('A' + answer)}", isRead: false);
        Assert.Equal((hero, guest), (Move(View!.Hero.Animation.Skeleton), Move(View.Guest)));
        Assert.True(View.OutcomeThing.Object.IsActive);

        // Gives null for a hidden figure. The case with null as its guest therefore expects that
        // nobody moves there.
        static string? Move(Figure figure) => figure.Object.IsActive ? figure.Current()?.Animation : null;
    }

    [Theory]
    [InlineData(90, 30, "story_regatta")]
    [InlineData(50, 90, "story_regatta_goose")]
    public void Who_is_well_gets_a_chance_that_who_is_tired_has_missed_for_good(int health, int healthLater, string visitor)
    {
        var (data, stories) = (game.Context.DynamicData, game.Context.Services.Story);
        (data.PlayerInfo.Age, data.Health.Value.Value) = (23, health);
        // Both stories begin with the same words, so this keeps the regatta and the one for those
        // who missed it.
        Data.AutoStories.RemoveAll(story => !story.Id.StartsWith("story_regatta", StringComparison.Ordinal));
        stories.TryPushAutoStory();
        var visit = Data.ShowQueue.Dequeue();
        Assert.Equal(visitor, visit.Id);
        stories.Complete(stories.GenerateReward(visit, visit.Actions[1]));

        // The health now turns the other way, from 90 to 30 or from 50 to 90. The second case
        // matters most: getting well later must not bring back the missed chance.
        data.Health.Value.Value = healthLater;
        stories.TryPushAutoStory();
        Assert.Empty(Data.ShowQueue);
    }

    [Fact]
    public void Somebody_comes_to_help_who_is_ill_and_that_help_is_used_up()
    {
        var data = game.Context.DynamicData;
        (data.Work.Level, data.Health.Value.Value) = (8, 10);
        game.Context.Services.StuckHelperService.Update();
        game.Api.Story.Show(Data.ShowQueue.Dequeue(), haveAd: false).Forget();
        // Called while the window is still open; the answer given next must have its effect all
        // the same.
        game.Context.Services.Story.CompleteAllStories();
        Answer("A");
        game.World.Run(3);
        Assert.Equal(["help_health"], data.StuckHelper.CompletedTriggers);
        // The health started at 10, so the visit must have raised it by 10 to 20.
        Assert.InRange(data.Health.Value.Value, 20, 30);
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
        // So soon after the choice the OK must not be active yet, so the second tap of a double
        // tap can't close the answer unread.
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
    [InlineData("story_chapter_3", 0.7)]
    [InlineData("story_coat", 0.58)]
    public void Words_hang_on_whoever_speaks_them_however_small_he_is(string id, float eyes)
    {
        game.Api.Story.TestShow(id);
        game.World.WaitFor(() => View is { QuestionContent.IsActive: true }, 5, "the question");
        AssertNear();
        game.World.Tap("StoryWindowView/ButtonA");
        // The bubble is measured only at full size, as its tail lies elsewhere while it still
        // grows.
        game.World.WaitFor(() => View!.AnswerContent.IsActive && View.RightBubble.Placement.LocalScale.X == 1, 5, "the answer to it");
        AssertNear();

        void AssertNear()
        {
            // A guest is shown either as a moving figure or as a still picture; whichever is in
            // use gives the bounds.
            var guest = (View!.Guest.Object.IsActive ? View.Guest.Placement : View.CharacterIcon.Placement).CanvasBounds();
            var tail = View.RightBubble.Tail.Placement.CanvasBounds();
            // The eyes are a share of the guest's height: 0.8 of a height of 500 lies 400 above
            // his lower edge. The tail may end up to 150 canvas units from that point.
            var distance = Vector2.Distance(new(tail.Center.X, tail.Y), new(guest.Center.X, guest.Y + guest.Height * eyes));
            Assert.InRange(distance, 0, 150);
        }
    }

    /// <summary>
    /// The times catch the window at different moments after Show has begun, from half a second to
    /// three seconds.
    /// </summary>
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
        // One check for three rules: the story is no longer showing, it isn't counted as
        // completed, and its window isn't the current one. Any of them broken makes the whole
        // condition true.
        Assert.False(game.Api.Story.IsShowing || Data.CompletedStories.Contains("story_tram")
            || game.Api.Ui.Current.Equals(TovlinViewType.StoryWindowView));
    }

    /// <summary>
    /// Waits for the buttons, taps one and lets the answer appear. With isRead false it stops
    /// there, so that the caller can look at the outcome; otherwise it presses OK and returns only
    /// when the story has ended.
    /// </summary>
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
