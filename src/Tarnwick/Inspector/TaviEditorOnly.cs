namespace Tarnwick.Inspector;

/// <summary>What ties one drawing of a page together. In spite of its name, the running game uses all of it.</summary>
public static class TaviEditorOnly
{
    /// <summary>The state of the header or fold-out that was drawn last.</summary>
    public static StateToken IsFoldedOutOrEntered { get => Own.LastHeader; set => Own.LastHeader = value; }

    public static bool IsNextFoldedOut => tavi.Own.selectedFold == tavi.Own._elementIndex;

    /// <summary>The object whose page the window is drawing.</summary>
    public static object? inspectedTarget => Own.Target;

    public static IMortal? inspectedEngineObject => Own.Target as IMortal;

    public static BackgroundStyle? nextBgStyle { get => Own.Background; set => Own.Background = value; }

    private static State Own => World.Current.Slot<State>();

    public static void ResetInspectionTarget(object? target)
    {
        Own.Target = target;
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
