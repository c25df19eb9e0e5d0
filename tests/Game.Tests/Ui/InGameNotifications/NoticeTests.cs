using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Ui.InGameNotifications;

public class NoticeTests
{
    [Theory]
    [InlineData("tap", "tapped", 0.5)]
    [InlineData("wait", "gone", 4)]
    [InlineData("cancel", "gone", 0.5)]
    public void A_notice_answers_a_tap_or_goes_by_itself_and_then_the_next_one_comes(string how, string answer, double seconds)
    {
        using var game = new FrameOfGame(hasScene: true);
        game.World.Root.Find("LoadingWindowView")!.SetActive(false);
        game.Api.LoadStep(3);
        var (answers, isOutOfDate) = (new List<string>(), false);
        var notices = game.Context.Services.InGameNotification;
        notices.AddNotification(new()
        {
            Description = "First",
            Duration = 3,
            ClickAction = () => answers.Add("tapped"),
            CancelAction = () => answers.Add("gone"),
            AutoCancelCheck = () => isOutOfDate,
        });
        notices.AddNotification(new() { Description = "Second", CancelAction = () => answers.Add("second gone") });
        game.World.Run(1);
        notices.Update();
        Assert.Equal("First", Shown(game));
        Assert.Empty(answers);

        isOutOfDate = how == "cancel";
        if (how == "tap")
            game.World.Tap("SalaryView");
        game.World.Run(seconds);
        Assert.Equal([answer], answers);

        notices.Update();
        game.World.Run(0.5);
        Assert.Equal("Second", Shown(game));
        game.World.Run(6);
        Assert.Equal("", Shown(game));
        Assert.Equal([answer, "second gone"], answers);
    }

    [Fact]
    public void Who_taps_the_notice_of_a_guest_meets_him_at_home_also_when_no_day_passes()
    {
        using var game = new WholeGame().UntilReady();
        game.Context.DynamicData.Cycle.Work = false;
        game.Context.Services.WorkScreen.Show();
        game.World.Run(2);
        game.Api.Story.PushToQueue("story_parcel");
        game.Api.MainScreen.ShowStoryNotification();
        game.World.Tap("StoryView");
        game.World.WaitFor(() => game.Api.Persona.HasGuest, 5, "the guest");
    }

    [Fact]
    public void The_notice_of_a_guest_covers_no_card_of_a_page_and_at_home_no_door()
    {
        using var game = new WholeGame().UntilReady();
        game.Context.Services.WorkScreen.Show();
        game.World.Run(2);
        game.Api.Story.PushToQueue("story_parcel");
        game.Api.MainScreen.ShowStoryNotification();
        game.World.Run(1);
        var notice = game.World.Registry.Find<StoryNotification>()!;
        var list = game.World.Registry.Find<WorkScreenWindowView>()!.Object.Find("Sheet")!.Placement;
        Assert.False(list.Rect.Contains(list.FromCanvas(notice.Placement.CanvasPosition)));
        game.World.Strike(Key.Escape);
        game.World.WaitFor(() => !notice.Object.IsActive, 3, "the notice to go");
    }

    private static string Shown(FrameOfGame game) =>
        game.World.Registry.Find<SalaryNotification>(includeInactive: true) is { Object.IsActive: true } view ? view.Text.Text : "";
}
