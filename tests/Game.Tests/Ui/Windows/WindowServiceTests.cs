/*
 * Tests that windows opened through their services leave the game usable however they close or
 * fail. Show and Hide only start the work, so the tests run the world for a while before they look
 * at the outcome. They compare several places that have to agree: the state of the service, the
 * opened views in the data, the current view and the objects in the world. Failures are put in
 * through the settings of the test windows, such as Fill, Release and Shown.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Ui.Windows;

public sealed class WindowServiceTests : IDisposable
{
    private readonly TestWindows windows = new();

    public void Dispose() => windows.Dispose();

    [Theory]
    [InlineData("a tap on yes", true)]
    [InlineData("a tap on the cross", false)]
    [InlineData("the back key", false)]
    [InlineData("its service", false)]
    [InlineData("its service at once", false)]
    [InlineData("somebody else", false)]
    [InlineData("everything being cleared", false)]
    [InlineData("its service and somebody else", false)]
    public void The_caller_gets_an_answer_however_the_dialog_closes(string way, bool expected)
    {
        windows.Dialog.Ask().Forget();
        windows.World.Run(0.5);
        Assert.Empty(windows.Dialog.Answers);
        Assert.Equal([TestDialog.Kind], windows.Data.OpenedViewTypesList);
        Assert.Equal([TestDialog.Kind], windows.Data.OpenedViewTypes.Keys);
        Assert.Equal(TestDialog.Kind, windows.Ui.Current);

        Close(way);
        windows.World.Run(0.5);
        // One answer, no matter how many sides close the dialog, and only a tap on yes makes it
        // true. The clean-up must have run exactly once as well, even if the service and somebody
        // else both close it.
        Assert.Equal([expected], windows.Dialog.Answers);
        Assert.Equal(1, windows.Dialog.Releases);
        Assert.Empty(windows.Data.OpenedViewTypesList);
        Assert.Empty(windows.Data.OpenedViewTypes);
        Assert.Same(TovlinViewType.None, windows.Ui.Current);
        Assert.Null(windows.World.Root.Find("TestDialogView"));

        // Clearing ends with a look at the current view, of which there is none by then.
        Assert.Equal(
            way == "everything being cleared" ? ["Not found: None"] : [],
            windows.Game.Lines.Where(line => line.Level != LogLevel.Information).Select(line => line.Text));
    }

    [Fact]
    public void The_back_key_closes_one_window_at_a_time()
    {
        windows.Page.ShowImpl();
        windows.World.Run(0.5);
        windows.Dialog.ShowImpl();
        // The dialog has to finish appearing before the key is struck, and it lies above the page,
        // so the first strike closes the dialog and leaves the page open.
        windows.World.Run(0.5);
        windows.World.Strike(Key.Escape);
        windows.World.Run(0.5);
        Assert.False(windows.Dialog.IsViewActive);
        Assert.True(windows.Page.IsViewActive);
        windows.World.Strike(Key.Escape);
        windows.World.Run(0.5);
        Assert.False(windows.Page.IsViewActive);
    }

    [Fact]
    public void A_second_tap_on_a_closing_dialog_does_nothing()
    {
        windows.Dialog.Ask().Forget();
        windows.World.Run(0.5);
        windows.World.Tap("CloseButton");
        // No frame runs after the tap on the cross, so the closing dialog still has its yes button
        // and the second tap aims at its place.
        windows.World.TapAt(windows.World.Root.Find("YesButton")!.Placement.CanvasPosition);
        windows.World.Run(0.5);
        Assert.Equal([false], windows.Dialog.Answers);
    }

    [Fact]
    public void A_window_cannot_be_shown_twice_or_hidden_while_it_appears()
    {
        windows.Dialog.ShowImpl();
        // This comes while the dialog is still appearing and is ignored. The second show returns a
        // finished task for the same reason, and the dialog opens as if neither had been called.
        windows.Dialog.Hide();
        var second = windows.Dialog.ShowAsyncInner();
        Assert.True(second.IsCompleted);
        windows.World.Run(0.5);
        Assert.True(windows.Dialog.IsViewActive);
    }

    [Theory]
    [InlineData("fails while it is filled")]
    [InlineData("is removed while it is filled")]
    [InlineData("has no template")]
    [InlineData("lacks a part")]
    [InlineData("is no view")]
    [InlineData("is no page")]
    public void If_a_page_cannot_be_shown_callers_go_on_and_taps_are_switched_on_again(string reason)
    {
        // Each reason breaks another step: the fill throws, the view goes away during the fill, or
        // the type leads to a view that cannot be used. The last case uses the dialog, which is a
        // proper view but no page.
        var page = windows.Page;
        (page.Shown, page.Fill) = reason switch
        {
            "fails while it is filled" => (TestPage.Kind, () => throw new InvalidOperationException(reason)),
            "is removed while it is filled" => (TestPage.Kind, RemoveSoon),
            "has no template" => (new("GhostView", false), page.Fill),
            "lacks a part" => (new("TornView", false), page.Fill),
            "is no view" => (new("NoView", false), page.Fill),
            _ => (TestDialog.Kind, page.Fill),
        };
        page.ShowImpl();
        var shown = page.WaitFor(ShowProcessType.Active);
        windows.World.Run(1);
        // The wait ends although the page never became active. A caller must therefore look at
        // IsViewActive to learn whether the page is there.
        Assert.True(shown.IsCompleted);
        Assert.False(page.IsViewActive);
        Assert.True(windows.World.Input.Enabled);
        Assert.Same(TovlinViewType.None, windows.Ui.Current);
        // A removal is a normal event and logs no error. Each of the other reasons logs exactly
        // one.
        Assert.Equal(reason == "is removed while it is filled" ? 0 : 1, windows.Game.Lines.Count(line => line.Level >= LogLevel.Error));

        (page.Shown, page.Fill) = (TestPage.Kind, () => Task.CompletedTask);
        page.ShowImpl();
        windows.World.Run(1);
        Assert.True(page.IsViewActive);
    }

    [Fact]
    public void Waiting_for_a_closed_dialog_to_open_waits_for_its_next_show()
    {
        for (var round = 0; round < 2; round++)
        {
            // In the second round the dialog has just been told to hide. The wait must not end
            // because of the show before, but only with the next one.
            var stands = windows.Dialog.WaitFor(ShowProcessType.Active);
            windows.World.Run(0.5);
            Assert.False(stands.IsCompleted);
            windows.Dialog.ShowImpl();
            windows.World.Run(0.5);
            Assert.True(stands.IsCompleted);
            windows.Dialog.Hide();
        }
    }

    [Fact]
    public void A_page_of_the_old_kind_closes_even_if_its_clean_up_fails()
    {
        var page = new OldPage(windows.Game.Context, windows.Game.Api, windows.Ui);
        page.ShowAsyncInner(new()).Forget();
        windows.World.Run(0.5);
        page.Hide();
        windows.World.Run(0.5);
        Assert.Same(TovlinViewType.None, windows.Ui.Current);
    }

    [Fact]
    public void A_show_that_fails_is_tried_again()
    {
        var attempts = 0;
        // The counter is raised before it is compared with 3, so the first two attempts throw and
        // the third goes through.
        var shown = windows.Ui.Show(TestPage.Kind, new() { onComplete = _ => ArgumentOutOfRangeException.ThrowIfLessThan(++attempts, 3) });
        windows.World.Run(1);
        Assert.Equal((3, true, TestPage.Kind), (attempts, shown.IsCompleted, windows.Ui.Current));
        // The failed attempts must not leave their views behind.
        Assert.Single(windows.World.Registry.FindAll<TestPageView>());
    }

    [Fact]
    public void A_dialog_closes_even_if_its_clean_up_fails()
    {
        // The error comes out of the clean-up while the dialog closes. The answer must still
        // arrive and the object must still go.
        windows.Dialog.Release = () => throw new InvalidOperationException("no");
        windows.Dialog.Ask().Forget();
        windows.World.Run(0.5);
        windows.World.Tap("YesButton");
        windows.World.Run(0.5);
        Assert.Equal([true], windows.Dialog.Answers);
        Assert.Null(windows.World.Root.Find("TestDialogView"));
    }

    [Theory]
    [InlineData("TestPageView", true)]
    [InlineData("GhostView", false)]
    public void A_page_of_the_old_kind_leaves_taps_switched_on_whether_it_opens_or_not(string view, bool comes)
    {
        var page = new OldPage(windows.Game.Context, windows.Game.Api, windows.Ui) { Shown = new(view, false) };
        page.ShowAsyncInner(new()).Forget();
        // Taps are off from the start of the show while the view is opening. Without a template
        // the show has already failed at this point, so they are on again.
        Assert.Equal(!comes, windows.World.Input.Enabled);
        windows.World.Run(0.5);
        Assert.True(windows.World.Input.Enabled);
        // If there is no view, the whole chain gives null. Null is not equal to 1, so the
        // comparison is false, as expected for GhostView.
        Assert.Equal(comes, windows.World.Root.Find("TestPageView")?.Get<Group>()!.Alpha == 1);
        Assert.Equal(comes, windows.Data.OpenedViewTypes.Count == 1);
        // Hide is also called for the page that never opened and must do no harm there.
        page.Hide();
        windows.World.Run(0.5);
        Assert.Null(windows.World.Root.Find("TestPageView"));
    }

    private void Close(string way)
    {
        switch (way)
        {
            case "a tap on yes":
                windows.World.Tap("YesButton");
                break;
            case "a tap on the cross":
                windows.World.Tap("CloseButton");
                break;
            case "the back key":
                windows.World.Strike(Key.Escape);
                break;
            case "its service":
                windows.Dialog.Hide();
                break;
            case "its service at once":
                windows.Dialog.ForceHide();
                break;
            case "its service and somebody else":
                windows.Dialog.Hide();
                // One frame lets the first closing begin, so the second one meets a dialog that is
                // already on its way out.
                windows.World.Step();
                windows.Ui.Hide(TestDialog.Kind);
                break;
            case "somebody else":
                windows.Ui.Hide(TestDialog.Kind);
                break;
            // Stands for "everything being cleared", but a misspelt way would end up here too.
            default:
                windows.Ui.HideAllScreens();
                break;
        }
    }

    /// <summary>
    /// Hides the page while the service still waits for this task, which is the fill of the page.
    /// The task itself ends normally, so the removal is the only disturbance.
    /// </summary>
    private async Task RemoveSoon()
    {
        await Flow.Delay(100);
        windows.Ui.Hide(TestPage.Kind);
    }
}
