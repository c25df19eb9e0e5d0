/*
 * Queues two notices in a headless game and follows the first to its end by a tap, by time or by
 * its cancel check, then the second to its end by time. The test itself calls Update to bring up
 * each notice, and World.Run lets the time pass in between.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Ui.InGameNotifications;

public class NoticeTests
{
    [Theory]
    [InlineData("tap", "tapped", 0.5)]
    [InlineData("wait", "gone", 4)]
    [InlineData("cancel", "gone", 0.5)]
    public void A_notice_can_be_tapped_or_closes_by_itself_before_the_next_one(string how, string answer, double seconds)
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
        // Four seconds outlast the Duration of 3 and half a second doesn't, so in the tap and
        // cancel cases the answer can't come from the timeout.
        game.World.Run(seconds);
        Assert.Equal([answer], answers);

        notices.Update();
        game.World.Run(0.5);
        Assert.Equal("Second", Shown(game));
        game.World.Run(6);
        Assert.Equal("", Shown(game));
        Assert.Equal([answer, "second gone"], answers);
    }

    /// <summary>
    /// A missing view and a hidden one both give an empty text.
    /// </summary>
    private static string Shown(FrameOfGame game) =>
        game.World.Registry.Find<SalaryNotification>(includeInactive: true) is { Object.IsActive: true } view ? view.Text.Text : "";
}
