namespace Tovlin.Tutorials.Windows;

/// <summary>The base of the opening's windows, which stay open above the main screen.</summary>
public abstract class OverlayWindowView : BaseScreenWindowView
{
    protected OverlayWindowView() => OpenSound = CloseSound = "";

    /// <summary>Activates the area and ends at the next touch on it.</summary>
    public async Task WaitForTap(UiTapArea area)
    {
        var isTapped = false;
        area.Activate();
        area.OnDown = () => isTapped = true;

        // The window may be closed from outside, and then no tap can come.
        await Flow.Until(() => isTapped || !this.Exists());
        area.Deactivate();
    }
}
