namespace Tarnwick.Inspector;

/// <summary>The state of the page that is being drawn. Despite its name, this class is also used in the game.</summary>
public static class TaviEditorOnly
{
    /// <summary>Whether the header or foldout that was drawn last is open.</summary>
    public static StateToken IsFoldedOutOrEntered { get => Current.LastHeader; set => Current.LastHeader = value; }

    public static bool IsNextFoldedOut => tavi.Own.selectedFold == tavi.Own._elementIndex;

    /// <summary>The object whose page is being drawn in the window.</summary>
    public static object? inspectedTarget => Current.Target;

    public static IMortal? inspectedEngineObject => Current.Target as IMortal;

    public static BackgroundStyle? nextBgStyle { get => Current.Background; set => Current.Background = value; }

    private static State Current => World.Current.Slot<State>();

    public static void ResetInspectionTarget(object? target)
    {
        Current.Target = target;
        tavi.ResetInspectedChain();
    }

    public static void StartObject()
    {
        var state = tavi.Own;
        (state._elementIndex, state.delayedTextIndex, state._horizontalStarted, state.globChanged) = (0, 0, false, false);
    }

    public static void EndObject(object? obj = null) => tavi.Nl();

    private sealed class State
    {
        public StateToken LastHeader { get; set; }

        public object? Target { get; set; }

        public BackgroundStyle? Background { get; set; }
    }
}
