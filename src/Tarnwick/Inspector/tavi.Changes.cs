namespace Tarnwick.Inspector;

// Tracks whether the user has changed something on a page.
public static partial class tavi
{
    public enum LatestInteractionEvent
    {
        None = 0,
        Click = 1,
        SliderScroll = 2,
        Enter = 3,
        Exit = 4,
    }

    /// <summary>Whether the header or foldout that was drawn last is open.</summary>
    public static bool IsFoldedOut => TaviEditorOnly.IsFoldedOutOrEntered;

    /// <summary>Whether anything has changed on the page in this pass.</summary>
    internal static bool globChanged { get => Own.globChanged; set => Own.globChanged = value; }

    public static ChangesTracker ChangeTrackStart() => new();

    /// <summary>Resets the page's record of changes, so that change trackers don't report this change.</summary>
    public static ChangesToken IgnoreChanges(this ChangesToken changed)
    {
        if (changed)
            globChanged = false;
        return changed;
    }

    public static ChangesToken IgnoreChanges(this ChangesToken changed, LatestInteractionEvent evnt)
    {
        if (changed)
            GameView.LatestEvent = evnt;
        return changed.IgnoreChanges();
    }

    public static ChangesToken OnChanged(this ChangesToken changed, Action? onChanged)
    {
        if (changed)
            onChanged?.Invoke();
        return changed;
    }

    public static ChangesToken UnfocusOnChange(this ChangesToken token) => token.OnChanged(UnFocus);

    public static ChangesToken UnfocusOnChange(this ChangesToken token, LatestInteractionEvent evnt) =>
        FeedChanges_Internal(token.UnfocusOnChange(), evnt);

    public static ChangesToken Nl(this ChangesToken value)
    {
        Nl();
        return value;
    }

    public static ChangesToken Nl(this ChangesToken value, Action? onChanged) => value.OnChanged(onChanged).Nl();

    public static StateToken Nl(this StateToken value)
    {
        Nl();
        return value;
    }

    public static StateToken Nl_ifEntered(this StateToken value) => IsFoldedOut ? value.Nl() : value;

    public static StateToken Nl_ifNotEntered(this StateToken value) => IsFoldedOut ? value : value.Nl();

    public static void Nl_ifEntered() => TaviEditorOnly.IsFoldedOutOrEntered.Nl_ifEntered();

    public static void Nl_ifNotEntered() => TaviEditorOnly.IsFoldedOutOrEntered.Nl_ifNotEntered();

    internal static ChangesToken FeedChanges_Internal(bool changed, LatestInteractionEvent evnt)
    {
        if (!changed)
            return ChangesToken.False;
        GameView.LatestEvent = evnt;
        return SetChangedTrue_Internal();
    }

    internal static ChangesToken SetChangedTrue_Internal()
    {
        globChanged = true;
        return ChangesToken.True;
    }

    internal static void _START() => Own.wasChangedBefore = InRow.Changed;

    /// <summary>
    /// Ends a field. Returns true if the field has changed, but also if anything before it on the page has changed in this pass.
    /// </summary>
    internal static ChangesToken _END() => new(globChanged |= Gui.Changed && !Own.wasChangedBefore);

    /// <summary>
    /// Ignores changes until the returned token is disposed, for fields that belong to the toolkit itself. Earlier changes are kept, unlike
    /// with IgnoreChanges.
    /// </summary>
    private static IDisposable Unnoticed()
    {
        var before = globChanged;
        return TwGeneral.DisposableAction(() => globChanged = before);
    }

    internal sealed partial class State
    {
        public bool globChanged;
        public bool wasChangedBefore;
    }
}
