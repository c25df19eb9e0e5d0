using R3;

namespace Tovlin.Ui;

/// <summary>Which views are open, and the parts of the scene that features use. The parts are missing when there is no scene.</summary>
public sealed class UIDynamicData
{
    /// <summary>The view on top; None when nothing is open.</summary>
    public readonly ReactiveProperty<ViewType> CurrentOpenViewCell = new(TovlinViewType.None);

    /// <summary>Views that said they are ready and were not hidden since, each under itself.</summary>
    public readonly Dictionary<ViewType, ViewType> OpenedViewTypes = [];

    /// <summary>Views that their screen or dialog service shows: from the end of the show to the beginning of the removal.</summary>
    public readonly HashSet<ViewType> OpenedViewTypesList = [];

    public readonly ReactiveProperty<TypedView?> CurrentOpenTypedViewCell = new(null);

    public Placement? WindowCanvas;
    public Placement? TutorialCanvas;

    /// <summary>Somebody wants a view removed, open or not; and once more when one that was open is gone.</summary>
    public readonly Subject<ViewType> ClosedViewStream = new();

    public readonly Subject<ViewType> OpenedViewStream = new();

    /// <summary>What open windows do to the place where icons fly.</summary>
    public readonly FlightLayer FlightLayer = new();

    /// <summary>Where icons fly.</summary>
    public Placement? FxContent;

    public WarningText? WarningText;
    public TooltipView? Tooltip;
    public TapFingerView? TapFinger;

    /// <summary>The last view that said it is ready.</summary>
    public ViewType? LastOpened;

    /// <summary>By its name, as tables write it. The main screen has no service, so it only counts as ready.</summary>
    public bool IsOpen(string viewName) => OpenedViewTypesList.Concat(OpenedViewTypes.Keys).Any(view => view.Name == viewName);
}
