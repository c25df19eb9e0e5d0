/*
 * Follows guests through the running game, from the queue to the street, the window and the memory
 * of the visit. The constructor's world is already past its start, and tests either let time run
 * until a guest comes or put a story in the queue and show it themselves. Most of them first thin
 * out Data.AutoStories, so that no other guest can take the place of the expected one. World.Run
 * and World.WaitFor move the game on; nothing happens on the screen between such calls.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Progression.Stories;

/// <summary>Which guest comes when, and what is remembered of the visit.</summary>
public sealed class StoryVisitTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    private StoryDynamicContainer Data => game.Context.DynamicData.StoryEvents;

    /// <summary>
    /// Null whenever another view, or none, is open, so tests use it to wait for the story window.
    /// </summary>
    private StoryScreenView? View => game.Context.DynamicData.UI.CurrentOpenTypedViewCell.Value as StoryScreenView;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The second push happens before the first visit is over. TakeNext must therefore look at
    /// CompletedStories when it takes a story out, not rely on a check made when it was queued.
    /// </summary>
    [Fact]
    public void A_story_that_is_queued_twice_is_shown_once()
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
    public void On_a_quiet_day_a_guest_comes_and_the_players_answer_counts()
    {
        Data.AutoStories.RemoveAll(story => story.Id != "story_tooth");
        game.Context.Services.Work.SetWorkRaw(game.Context.StaticData.Work.Repository.List.First(work => work.Level == 7).ID);
        // The guest is recognised by the end of his spoken text, since at this point no window is
        // open yet.
        game.World.WaitFor(() => game.World.Registry.FindAll<Tovlin.Relations.ImageTextBubbleView>().Any(
            bubble => bubble.Text.Text.EndsWith("it sings.", StringComparison.Ordinal)), 40, "the guest to speak, some days later");
        game.World.Run(1);
        var vehicle = game.Context.DynamicData.MainScreen.View!.MainSceneContent.Transport;
        // The vehicle is hidden while the guest stands in the scene, and must be back once he has
        // left.
        Assert.Equal(0, vehicle.Color.A);
        game.World.TapAt(new(540, 900));
        game.World.WaitFor(() => View is not null, 5, "the story");
        var today = game.Context.DynamicData.Cycle.CurrentDate;
        game.World.Run(5);
        // The calendar stands still while the story is open, however long the player thinks.
        Assert.Equal(today, game.Context.DynamicData.Cycle.CurrentDate);

        game.World.Tap("StoryWindowView/ButtonA");
        game.World.Run(2);
        // Choosing an answer only shows its result. The story counts as completed after OK, so
        // leaving before that does not use it up.
        Assert.Empty(Data.CompletedStories);
        game.World.Tap("StoryWindowView/OkBtn");
        game.World.Run(5);
        Assert.Equal(1, vehicle.Color.A);
        Assert.Equal(["story_tooth"], Data.CompletedStories);
        Assert.True(game.Api.Ui.IsMainScreen && game.Context.DynamicData.Input.Enable && !game.Api.Story.IsShowing);
        Assert.True(game.Context.DynamicData.Cycle.CurrentDate > today);
    }

    /// <summary>
    /// The hint object becomes active while the guest is still on his way, but stays transparent
    /// until he arrives. From then on a tap in the very corner of the screen opens the story too.
    /// </summary>
    [Fact]
    public void The_hint_to_tap_appears_only_when_a_tap_has_an_effect()
    {
        var main = game.Context.DynamicData.MainScreen.View!;
        game.Api.Story.PushToQueue("story_parcel");
        game.World.WaitFor(() => main.VisitorHint.IsActive, 20, "the guest");
        Assert.Equal(0, main.VisitorTap.Alpha);
        game.World.WaitFor(() => main.VisitorTap.Alpha > 0, 2, "the guest to arrive");
        game.World.TapAt(new(0, 0));
        game.World.WaitFor(() => View is not null, 2, "the story");
    }

    /// <summary>
    /// The later health would suit the other story: the goose comes at 50, and 90 afterwards fits
    /// the regatta. As nothing is queued, finishing one of the pair must also rule out the other.
    /// </summary>
    [Theory]
    [InlineData(90, 30, "story_regatta")]
    [InlineData(50, 90, "story_regatta_goose")]
    public void The_heros_health_decides_which_story_comes_and_the_other_one_never_comes(int health, int healthLater, string visitor)
    {
        var (data, stories) = (game.Context.DynamicData, game.Context.Services.Story);
        (data.PlayerInfo.Age, data.Health.Value.Value) = (23, health);
        Data.AutoStories.RemoveAll(story => !story.Id.StartsWith("story_regatta", StringComparison.Ordinal));
        stories.TryPushAutoStory();
        var visit = Data.ShowQueue.Dequeue();
        Assert.Equal(visitor, visit.Id);
        stories.Complete(stories.GenerateReward(visit, visit.Actions[1]));

        data.Health.Value.Value = healthLater;
        stories.TryPushAutoStory();
        Assert.Empty(Data.ShowQueue);
    }

    [Fact]
    public void An_ill_hero_gets_help_once()
    {
        var data = game.Context.DynamicData;
        (data.Work.Level, data.Health.Value.Value) = (8, 10);
        // The update notices health 10 and puts the helping story in the queue, from which the
        // next line takes it.
        game.Context.Services.StuckHelperService.Update();
        game.Api.Story.Show(Data.ShowQueue.Dequeue(), haveAd: false).Forget();
        // Runs while the guest's window is still open. The answer after it must count exactly
        // once: one completed trigger, and health raised by 10 to 20 points.
        game.Context.Services.Story.CompleteAllStories();
        game.Answer("A");
        game.World.Run(3);
        Assert.Equal(["help_health"], data.StuckHelper.CompletedTriggers);
        Assert.InRange(data.Health.Value.Value, 20, 30);
    }

    [Theory]
    [InlineData("A", "story_pot_paid", "story_pot_mended")]
    [InlineData("B", "story_pot_mended", "story_pot_paid")]
    public void An_answer_leads_to_its_own_later_story_after_some_months(string answer, string follows, string neverComes)
    {
        var stories = game.Context.Services.Story;
        game.Api.Story.TestShow("story_sock_fund");
        game.Answer(answer);
        // Leaves just the two rivals, so an empty queue means that neither of them is due.
        Data.AutoStories.RemoveAll(story => story.Id != follows && story.Id != neverComes);
        game.Context.DynamicData.Work.Level = 15;
        // The answer has already been given, but its sequel has a delay, so nothing may come on
        // the same day. Eight months later the delay is over.
        stories.TryPushAutoStory();
        Assert.Empty(Data.ShowQueue);

        game.Context.DynamicData.Cycle.CurrentDate = game.Context.DynamicData.Cycle.CurrentDate.AddMonths(8);
        stories.TryPushAutoStory();
        Assert.Equal(follows, Data.ShowQueue.Dequeue().Id);
        Data.CompletedStories.Add(follows);
        // With its rival completed, the story of the other answer would be free to come if its
        // trigger had fired.
        stories.TryPushAutoStory();
        Assert.Empty(Data.ShowQueue);
    }

    /// <summary>
    /// The three times close the window at different moments after Show, from half a second to well
    /// after the start. In none of them may the service believe that it is still showing, or count
    /// the unanswered story as completed.
    /// </summary>
    [Theory]
    [InlineData(0.5)]
    [InlineData(1)]
    [InlineData(3)]
    public void A_story_whose_window_is_closed_from_outside_can_come_again(double seconds)
    {
        game.Api.Story.PushToQueue("story_tram");
        game.Api.Story.Show(Data.ShowQueue.Dequeue(), haveAd: false).Forget();
        game.World.Run(seconds);
        game.Context.Services.StoryScreenService.ForceHide();
        game.World.Run(1);
        Assert.False(game.Api.Story.IsShowing || Data.CompletedStories.Contains("story_tram")
            || game.Api.Ui.Current.Equals(TovlinViewType.StoryWindowView));
    }
}
