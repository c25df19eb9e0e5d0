/*
 * Shows questions, tooltips, the tap finger and warning texts through UiService, then taps,
 * strikes keys or lets time pass and looks at the result. Each test gets a new game, in which the
 * constructor hides the loading window first. Callbacks write into the field done, so comparing
 * one string checks both what ran and in which order. Dialogs and animations advance while the
 * test runs the world, so each check belongs to a certain moment.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Ui;

/// <summary>Notices, questions and hints with their real templates.</summary>
public sealed class UiServiceTests : IDisposable
{
    private readonly FrameOfGame game = new FrameOfGame(hasScene: true).InEnglish();
    private string done = "";

    public UiServiceTests() => game.World.Root.Find("LoadingWindowView")!.SetActive(false);

    private World World => game.World;

    private UiService Ui => game.Api.Ui;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// An "x" at the end stands for the close button. Without texts a single button "All right"
    /// remains, and with both texts the cancel button comes first, as in "Leave Buy x".
    /// </summary>
    [Theory]
    [InlineData("", "", false, "All right")]
    [InlineData("Buy", "", true, "Buy x")]
    [InlineData("", "Leave", false, "Leave")]
    [InlineData("Buy", "Leave", true, "Leave Buy x")]
    public void A_warning_has_a_button_for_each_button_text(string ok, string cancel, bool hasClose, string buttons)
    {
        // Not awaited, because the dialog needs World.Run below to appear, and the task ends only
        // with the dialog.
        Ui.ShowConfirm(new WarningDialogView.WarningDialogData { OkText = ok, CancelText = cancel, CloseButton = hasClose }).Forget();
        World.Run(0.5);
        var view = (ConfirmDialogView)game.Context.DynamicData.UI.CurrentOpenTypedViewCell.Value!;
        var shown = view.Buttons.Where(b => b.Object.IsActive).Select(b => b.Label!.Text);
        Assert.Equal(buttons, string.Join(' ', view.CloseButton.Object.IsActive ? shown.Append("x") : shown));
    }

    [Fact]
    public void The_action_of_a_button_runs_before_the_dialog_closes_and_a_second_question_is_dropped()
    {
        Ask("first");
        Ask("second");
        World.Run(0.5);
        // The second question ends without an answer while the first stays open. The tap then runs
        // the action at once, and "first closed" follows only after more time has passed.
        Assert.Equal("second closed; ", done);
        World.Tap("ConfirmDialogView/Buttons");
        Assert.Equal("second closed; first answered; ", done);
        World.Run(0.5);
        Assert.Equal("second closed; first answered; first closed; ", done);

        // Returns to the test at the await, so the second question can come while the first is
        // still open.
        async void Ask(string name)
        {
            await Ui.ShowConfirm(new ConfirmDialogService.Data(name, "").BlueOKButton("OK", () => done += $"{name} answered; "));
            done += $"{name} closed; ";
        }
    }

    /// <summary>
    /// Escape closes a notice with a lone blue button and runs no action, but a lone green button
    /// keeps the dialog open. With a cancel button Escape runs its action, unless there is a close
    /// button too: then the result is "out" and not "no".
    /// </summary>
    [Theory]
    [InlineData("a notice", true, "")]
    [InlineData("a notice with consequences", false, "")]
    [InlineData("a question", true, "no")]
    [InlineData("a question with a way out", true, "out")]
    public void The_back_key_never_accepts(string what, bool closes, string result)
    {
        var data = new ConfirmDialogService.Data(what, "");
        if (what == "a notice")
            data.BlueOKButton("OK");
        else if (what != "a notice with consequences")
            data.CancelButton("No", () => done += "no");
        if (what == "a question with a way out")
            data.CloseButton(() => done += "out");
        // The lone button of "a notice with consequences" is this green one, which is all that
        // sets it apart from "a notice".
        if (what != "a notice")
            data.GreenOKButton("Yes", () => done += "yes");
        Ui.ShowConfirm(data).Forget();
        World.Run(0.5);
        World.Strike(Key.Escape);
        World.Run(0.5);
        Assert.Equal(closes, Ui.Current.Equals(TovlinViewType.None));
        Assert.Equal(result, done);
    }

    [Theory]
    [InlineData("time")]
    [InlineData("a tap on it")]
    [InlineData("a tap on its button")]
    [InlineData("the end of its target")]
    [InlineData("another one")]
    public void A_tooltip_closes_after_a_while_or_after_a_tap(string reason)
    {
        var target = Target();
        var tooltip = game.Context.DynamicData.UI.Tooltip!;
        Ui.ShowTooltip(
            new() { Target = target, Text = "Locked", OnTooltipClick = () => done += "bubble", OnButtonClick = () => done += "button" });
        World.Run(1);
        Assert.True(tooltip.Object.IsActive);
        switch (reason)
        {
            case "time":
                // Together with the second above, the tooltip has had 3.5 seconds.
                World.Run(2.5);
                break;
            case "a tap on it":
                World.Tap(tooltip.BigButton.Object);
                Assert.Equal("bubble", done);
                break;
            case "a tap on its button":
                World.Tap(tooltip.Button.Object);
                Assert.Equal("button", done);
                break;
            case "the end of its target":
                target.Object.Destroy();
                // A single step is enough for the tooltip to notice that its target is gone.
                World.Step();
                break;
            default:
                // The new tooltip has no OnButtonClick, so the button of the old one must
                // disappear. It is still open at the end, hence the early return.
                Ui.ShowTooltip(new() { Target = target, Text = "Open" });
                World.Run(1);
                Assert.Equal("Open", tooltip.Text.Text);
                Assert.False(tooltip.Button.Object.IsActive);
                return;
        }

        Assert.False(tooltip.Object.IsActive);
    }

    [Fact]
    public void The_finger_disappears_after_the_tap_and_survives_its_window()
    {
        var finger = game.Context.DynamicData.UI.TapFinger!;
        var button = Target().Object.GetOrAdd<Button>();
        button.Object.Add<TapTarget>();
        Ui.ShowFinger(button, 0.6f);
        // Bound after the finger was placed: the tap must run this action and still remove the
        // finger.
        button.ReBind(() => done = "pressed");
        Assert.True(finger.Object.IsActive);
        World.Tap(button.Object);
        Assert.False(finger.Object.IsActive);
        Assert.Equal("pressed", done);

        Ui.ShowConfirm(new ConfirmDialogService.Data("", "").BlueOKButton("OK")).Forget();
        World.Run(0.5);
        Ui.ShowFingerRaw(World.Root.Find("ConfirmDialogView/Buttons")!.Placement, 1);
        // The finger now lives inside the dialog and could be destroyed along with it. After the
        // dialog has closed it must exist, be hidden and be ready for use again.
        Assert.True(finger.Object.IsInside(World.Root.Find("ConfirmDialogView")!));
        World.Tap("ConfirmDialogView/Buttons");
        World.Run(0.5);
        Assert.True(finger.Exists());
        Assert.False(finger.Object.IsActive);
        Ui.ShowFingerRaw(button.Placement, 1);
        Assert.True(finger.Object.IsActive);
    }

    [Fact]
    public void A_new_warning_text_replaces_the_old_one()
    {
        var warning = game.Context.DynamicData.UI.WarningText!;
        Ui.ShowWarningText("one", 0.3f);
        World.Run(0.5);
        Ui.ShowWarningText("two", 0.3f);
        // The second text starts over at scale 0, however far the first one got. It has full size
        // after 0.4 seconds and is gone 0.9 seconds after the call.
        Assert.Equal(("two", 0), (warning.Text.Text, warning.Placement.LocalScale.X));
        World.Run(0.4);
        Assert.Equal(1, warning.Placement.LocalScale.X);
        World.Run(0.5);
        Assert.Equal(0, warning.Placement.LocalScale.X);
    }

    /// <summary>
    /// Something to point at: an object in the window layer that no dialog owns.
    /// </summary>
    private Engine.Placing.Placement Target() => new SceneObject("Target", game.Context.DynamicData.UI.WindowCanvas!.Object).Placement;
}
