using R3;

namespace Tovlin.Ui;

/// <summary>Which views are open, and the parts of the scene that features use. The parts are null when there is no scene.</summary>
public sealed class UIDynamicData
{
    /// <summary>The view on top; None when nothing is open.</summary>
    public readonly ReactiveProperty<ViewType> CurrentOpenViewCell = new(TovlinViewType.None);

    /// <summary>Views that have reported that they are ready and were not hidden since. Key and value are the same.</summary>
    public readonly Dictionary<ViewType, ViewType> OpenedViewTypes = [];

    /// <summary>Views that a screen or dialog service has finished showing and has not begun to remove.</summary>
    public readonly HashSet<ViewType> OpenedViewTypesList = [];

    public readonly ReactiveProperty<TypedView?> CurrentOpenTypedViewCell = new(null);

    public Placement? WindowCanvas;
    public Placement? TutorialCanvas;

    /// <summary>
    /// Tells a view's type when its removal is requested, whether it is open or not, and again when an open view was removed.
    /// </summary>
    public readonly Subject<ViewType> ClosedViewStream = new();

    public readonly Subject<ViewType> OpenedViewStream = new();

    /// <summary>Keeps <see cref="FxContent"/> between the right layers while windows open and close.</summary>
    public readonly FlightLayer FlightLayer = new();

    /// <summary>The parent of flying rewards and other effects.</summary>
    public Placement? FxContent;

    public WarningText? WarningText;
    public TooltipView? Tooltip;
    public TapFingerView? TapFinger;

    /// <summary>The last view that has reported that it is ready.</summary>
    public ViewType? LastOpened;

    /// <summary>
    /// Whether a view is open, by the name that tables use. Also checks <see cref="OpenedViewTypes"/>, because the main screen has no
    /// service.
    /// </summary>
    public bool IsOpen(string viewName) => OpenedViewTypesList.Concat(OpenedViewTypes.Keys).Any(view => view.Name == viewName);
}
