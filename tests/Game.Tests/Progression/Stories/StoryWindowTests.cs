/*
 * Plays the story window as a player does: wait for the question, tap an answer, read the result,
 * press OK. TestShow opens a story directly, while tests about another try go through the queue
 * and Show, which also takes haveAd. Waiting for QuestionContent to be active is the common
 * starting point, because the guest speaks before the answers can be tapped. Answer with isRead
 * set to false leaves the result on the screen, so that a test can look at it before the window
 * closes.
 */
using System.Numerics;
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Progression.Stories;

/// <summary>The window in which a guest asks and the player answers.</summary>
public sealed class StoryWindowTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    private StoryDynamicContainer Data => game.Context.DynamicData.StoryEvents;

    private StoryScreenView? View => game.Context.DynamicData.UI.CurrentOpenTypedViewCell.Value as StoryScreenView;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_top_bar_works_while_a_guest_waits_for_an_answer()
    {
        var bar = game.At("1_6", GameTriggers.HealthJoyUnlocked).Context.DynamicData.MainScreen.View!.TopBar;
        game.Api.Story.TestShow("story_bench");
        game.World.WaitFor(() => View is { QuestionContent.IsActive: true }, 5, "the question");
        // Each button opens a page above the story and closing it must bring the story back. The
        // shop and ticket buttons share one page, as do health and joy.
        foreach (var (button, page) in new[]
        {
            (bar.ShopButton.Object, "NewIapShopView"), (bar.TicketButton.Object, "NewIapShopView"),
            (bar.Health.Button.Object, "HealthJoyScreenView"), (bar.Joy.Button.Object, "HealthJoyScreenView"),
        })
        {
            game.World.Tap(button);
            game.World.Run(1);
            game.World.Tap($"{page}/CloseButton");
            game.World.Run(1);
            Assert.Equal(TovlinViewType.StoryWindowView, game.Api.Ui.Current);
        }

        // The question must still take an answer after four interruptions.
        game.Answer("A");
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1_000_000, true)]
    public void The_result_shows_a_price_only_if_the_player_can_pay_it(double money, bool isPaid)
    {
        game.Context.Services.Currency.Set(CurrencyType.Money, money);
        // With the day cycle stopped, a change of the balance can be put down to the answer alone.
        game.Context.DynamicData.Cycle.Work = false;
        game.Api.Story.TestShow("story_tooth");
        game.Answer("A", isRead: false);
        // An unaffordable price must be missing from the list as well as from the bill, or the
        // player would read of a payment that did not happen.
        Assert.Equal(isPaid, View!.RewardsList.Active.Any(row => row.Get<StoryRewardView>()!.Icon.Sprite?.Name == "icons/money"));
        game.World.Tap("StoryWindowView/OkBtn");
        game.World.Run(2);
        // With no money the comparison is 0 < 0 and false, so the balance has not become negative.
        Assert.Equal(isPaid, game.Context.DynamicData.Currency.Money.Value < money);
    }

    [Fact]
    public void The_answers_appear_after_the_guest_has_spoken_and_a_double_tap_skips_nothing()
    {
        game.Api.Story.TestShow("story_tram");
        game.World.WaitFor(() => View is { QuestionContent.IsActive: true }, 5, "the question");
        Assert.Equal(Text("story_tram.hello"), View!.RightBubble.Text.Text);
        game.World.Run(0.4);

        game.World.Tap("StoryWindowView/ButtonA");
        // The button is fetched before it appears, so its state can be checked at two moments:
        // still inactive 0.4 seconds after the answer, active some seconds later, when the result
        // and the guest's last word are in place.
        var ok = View.OkBtn.Object;
        game.World.Run(0.4);
        Assert.False(ok.IsActive);
        game.World.Run(3);
        Assert.Equal((Text("story_tram.a.result"), Text("story_tram.a.word")), (View.DescriptionText.Text, View.RightBubble.Text.Text));
        Assert.True(ok.IsActive);
    }

    /// <summary>The number is the height of the guest's eyes, as a part of the height of the picture.</summary>
    [Theory]
    [InlineData("story_captain", 0.8)]
    [InlineData("story_crab_clerk", 0.62)]
    [InlineData("story_chapter_3", 0.7)]
    [InlineData("story_coat", 0.58)]
    public void Speech_bubbles_point_at_the_speaker_whatever_his_size(string id, float eyes)
    {
        game.Api.Story.TestShow(id);
        game.World.WaitFor(() => View is { QuestionContent.IsActive: true }, 5, "the question");
        AssertNear();
        game.World.Tap("StoryWindowView/ButtonA");
        // The bubble grows as it appears. Its bounds are final only at full scale, so measuring
        // earlier would give a wrong distance.
        game.World.WaitFor(() => View!.AnswerContent.IsActive && View.RightBubble.Placement.LocalScale.X == 1, 5, "the answer to it");
        AssertNear();

        void AssertNear()
        {
            // A guest is either an animated figure or a still picture; the active one is measured.
            // For a picture at height 100 that is 500 tall, eyes at 0.8 lie at 100 + 400 = 500,
            // and the tail may be up to 150 units away from that point.
            var guest = (View!.Guest.Object.IsActive ? View.Guest.Placement : View.CharacterIcon.Placement).CanvasBounds();
            var tail = View.RightBubble.Tail.Placement.CanvasBounds();
            var distance = Vector2.Distance(new(tail.Center.X, tail.Y), new(guest.Center.X, guest.Y + guest.Height * eyes));
            Assert.InRange(distance, 0, 150);
        }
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
    public void Guests_smile_only_if_the_story_or_its_outcome_is_good(string id, int answer, bool smilesFirst, bool smilesInTheEnd)
    {
        // Enough for answers that cost money; a refused payment could otherwise change the outcome
        // and with it the face.
        game.Context.Services.Currency.Set(CurrencyType.Money, 100_000);
        game.Api.Story.TestShow(id);
        game.World.WaitFor(() => View is { QuestionContent.IsActive: true }, 5, "the question");
        // Must be read before the answer, which may exchange the picture.
        var first = View!.CharacterIcon.Sprite;
        // Turns the index into the letter of the button: 0 is A and 1 is B.
        game.Answer($"{(char)('A' + answer)}", isRead: false);
        var last = View!.CharacterIcon.Sprite;
        var address = PictureKeys.AddressOf(game.Context.StaticData.StoryEventPrototype.Data[id].Key);
        Assert.Equal((Face(smilesFirst), Face(smilesInTheEnd)), (first, last));

        // The smiling picture has the plain address, and the serious one adds a suffix to it.
        Sprite? Face(bool smiles) => game.World.Sprites.Get(smiles ? address : $"{address}.no_smile");
    }

    [Theory]
    [InlineData("story_tooth", 0, "emotions/cry", "emotions/proud")]
    [InlineData("story_pip_lemonade", 0, "sway", "dance")]
    [InlineData("story_cat_rent", 1, "emotions/love", null)]
    public void The_hero_and_the_guest_react_to_the_outcome_of_an_answer(string id, int answer, string hero, string? guest)
    {
        game.Context.Services.Currency.Set(CurrencyType.Money, 100_000);
        game.Api.Story.TestShow(id);
        game.World.WaitFor(() => View is { QuestionContent.IsActive: true }, 5, "the question");
        // The hero joins only for the outcome, so he must be hidden during the question.
        Assert.False(View!.Hero.Object.IsActive);
        game.Answer($"{(char)('A' + answer)}", isRead: false);
        Assert.Equal((hero, guest), (Move(View!.Hero.Animation.Skeleton), Move(View.Guest)));
        Assert.True(View.OutcomeThing.Object.IsActive);

        // Null means that the figure is hidden or plays nothing, which is what the last row
        // expects of the guest.
        static string? Move(Figure figure) => figure.Object.IsActive ? figure.Current()?.Animation : null;
    }

    /// <summary>
    /// The buttons are pressed one per round: "Reroll OkBtn" asks the question, goes back by
    /// Reroll, asks again and ends with OK, hence two questions. The story stays open through the
    /// first round and is completed only by OK.
    /// </summary>
    [Theory]
    [InlineData("OkBtn", 1)]
    [InlineData("Reroll OkBtn", 2)]
    public void Another_try_is_free_and_only_the_last_answer_counts(string buttons, int questions)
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
    public void The_OK_button_does_not_move_when_the_button_for_another_try_appears()
    {
        Data.HaveReroll = true;
        game.Api.Story.PushToQueue("story_tram");
        game.Api.Story.Show(Data.ShowQueue.Dequeue(), haveAd: true).Forget();
        game.World.WaitFor(() => View is { QuestionContent.IsActive: true }, 5, "the question");
        game.World.Run(1);
        game.World.Tap("StoryWindowView/ButtonA");
        // Catches the answer as soon as it begins to grow, before the other button has come in.
        // That is the position from which OK must not move.
        game.World.WaitFor(() => View is { AnswerContent: { IsActive: true, Placement.LocalScale.X: > 0 } }, 5, "the answer");
        var place = View!.OkBtn.Placement.AnchoredPosition;
        game.World.Run(2);
        Assert.Equal((true, 1), (View.Reroll.Object.IsActive, View.Reroll.Placement.LocalScale.X));
        Assert.Equal(place, View.OkBtn.Placement.AnchoredPosition);
    }

    /// <summary>
    /// The amount is a share of a month of 30 days: 0.5 is described as 15 days.
    /// </summary>
    [Fact]
    public void The_explanation_of_a_reward_is_translated()
    {
        var info = game.Context.Services.Reward.CreateReward("ImmediateSalaryReward", 0.5)!.Info!;
        Assert.Equal("Your salary for 15 days.", game.Api.UiTools.RewardText(info).Description);
    }
}
