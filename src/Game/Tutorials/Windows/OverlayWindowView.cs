namespace Tovlin.Tutorials.Windows;

/// <summary>A window of the opening that lies over the game all the time. The game goes on below as if it weren't there.</summary>
public abstract class OverlayWindowView : BaseScreenWindowView
{
    protected OverlayWindowView() => OpenSound = CloseSound = "";

    public sealed override bool TakesTheTop => false;

    /// <summary>Ends as the next finger comes down on the area, which is only there meanwhile.</summary>
    public async Task WaitForTap(UiTapArea area)
    {
        var isTapped = false;
        area.Activate();
        area.OnDown = () => isTapped = true;

        // When the window is taken away, nobody can tap any more.
        await Flow.Until(() => isTapped || !this.Exists());
        area.Deactivate();
    }
}
