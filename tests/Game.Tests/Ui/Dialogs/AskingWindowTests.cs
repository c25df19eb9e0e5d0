/*
 * Opens two windows that wait for the player and checks when their tasks complete and with what
 * result. The calls are started without awaiting them, because the test itself has to run the
 * world and send the input that ends them.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Ui.Dialogs;

/// <summary>Two windows that only wait for the player: one for a sum, one for any tap.</summary>
public sealed class AskingWindowTests : IDisposable
{
    private readonly FrameOfGame game = new FrameOfGame(hasScene: true).InEnglish();

    public AskingWindowTests() => game.World.Root.Find("LoadingWindowView")!.SetActive(false);

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("Apply", 500)]
    [InlineData("CloseButton", -1)]
    [InlineData("the key", -1)]
    [InlineData("removed", -1)]
    public void The_dialog_returns_the_chosen_amount_or_minus_one(string way, double expected)
    {
        // Null means that no answer has come yet, which keeps it apart from -1, the answer of a
        // dialog that was closed or removed.
        double? answer = null;
        Ask().Forget();
        game.World.Run(1);
        var slider = game.World.Root.Find("ChooseMoneySliderWindowView/Content/Slider")!.Get<Slider>()!;
        // The limits 100.9 and 500.7 lose their fractions, so the slider runs from 100 to 500.
        Assert.Equal((100, 500), (slider.Min, slider.Max));
        // The drag goes far beyond the end of the slider, which must stop at its maximum. Apply
        // therefore returns 500.
        game.World.DragFrom("Slider/Handle", new(2000, 0));
        if (way == "the key")
            game.World.Strike(Key.Escape);
        else if (way == "removed")
            game.Api.Ui.HideAllScreens();
        else
            game.World.Tap("ChooseMoneySliderWindowView/" + way);
        game.World.WaitFor(() => answer is not null);
        Assert.Equal(expected, answer);
        Assert.Null(game.World.Root.Find("ChooseMoneySliderWindowView"));

        async Task Ask() => answer = await game.Context.Services.ChooseMoney.Show(new() { Min = 100.9, Max = 500.7 });
    }

    [Fact]
    public void Only_a_tap_after_the_call_counts()
    {
        var service = game.Context.Services.TapAreaWindow;
        service.ShowImpl();
        game.World.Run(0.2);
        game.World.TapAt(default);
        var tap = service.WaitForTap();
        game.World.Run(0.5);
        // The tap above came before the wait began, so it must not complete it, even after half a
        // second.
        Assert.False(tap.IsCompleted);
        game.World.Input.ReportDown(default);
        game.World.Run(0.1);
        Assert.True(tap.IsCompleted);

        // A wait for a tap also ends when the window is hidden.
        var last = service.WaitForTap();
        service.Hide();
        game.World.Run(0.5);
        Assert.True(last.IsCompleted && !service.IsViewActive);
    }
}
