namespace Tovlin.Core.Views;

/// <summary>
/// The Escape key, which closes the view on top. It acts when it is released, never in a tutorial, and closes one view at a time.
/// </summary>
public static class BackKey
{
    /// <summary>Whether the view shall close: true for the view on top, once for each time that the key is pressed.</summary>
    public static bool TryTake(ViewType viewType, UIDynamicData? ui, TutorialDynamicContainer? tutorial)
    {
        var world = World.Current;
        return world.Input.Enabled
            && world.Input.WentUp(Key.Escape)
            && tutorial is { IsTutorialRun: false }
            && viewType.Equals(ui?.CurrentOpenViewCell.Value)
            && world.Slot<Last>().Gate.TryEnter();
    }

    private sealed class Last
    {
        public Gate.Frame Gate { get; } = new();
    }
}
