namespace Tovlin.Core.Views;

/// <summary>
/// A window, screen or dialog. The view service shows it in this order: <see cref="OnSetupPrepare"/>, <see cref="Construct"/>,
/// <see cref="BaseView.Setup"/>, <see cref="OnSetupDone"/>. All of them are called each time it is shown, even if it was open already.
/// </summary>
public abstract class TypedView : BaseView
{
    [Wired]
    private Placement? _content;

    [Wired]
    private Group? _interactableContent;

    private IDisposable? _stackWatch;

    protected ISoundService? _soundService;
    protected IViewService? _viewService;

    public abstract ViewType Type { get; }

    /// <summary>The part that grows and shrinks when the view opens and closes; the whole view if its template names none.</summary>
    public Placement Content => _content ?? Placement;

    /// <summary>
    /// The part that answers taps while the view is ready and nothing covers it; the whole view if its template names none.
    /// </summary>
    public Group InteractableContent => _interactableContent ??= Object.GetOrAdd<Group>();

    /// <summary>
    /// Whether taps are switched off while the view isn't ready or is covered. A template says false for a view that always answers taps.
    /// </summary>
    public bool HasInteractableContent { get; set; } = true;

    /// <summary>The sound with which the view opens. A template can name another one, or none.</summary>
    public string OpenSound { get; set; } = TVAudioPaths.UIGroup.PopupOpen;

    public string CloseSound { get; set; } = "PopupClose";

    public override void Construct(GameApi api, Context context)
    {
        _viewService = api.Ui.ViewService;
        _soundService = context.Services.Sound;
    }

    /// <summary>Switches taps off until the view is set up.</summary>
    public virtual void OnSetupPrepare() => SetInteractable(false);

    public void OnSetupDone()
    {
        Play(OpenSound);
        SetInteractable(true);
        if (!HasInteractableContent || _viewService is not { } service)
            return;

        // A view that is shown again must not subscribe twice.
        if (_stackWatch is not null)
            Collector.Remove(_stackWatch);
        _stackWatch = Subscribe(service.WindowStackVersion, () => SetInteractable(!service.IsOverlayed(Type)), true);
    }

    public override void OnViewRemove()
    {
        Play(CloseSound);
        if (ViewData is { ParentViewData: { } data } && !ReferenceEquals(ViewData.ParentView, TovlinViewType.None))
            _viewService?.Show(ViewData.ParentView, data);
    }

    private void SetInteractable(bool value)
    {
        if (HasInteractableContent)
            InteractableContent.Interactable = value;
    }

    private void Play(string sound)
    {
        if (sound.Length > 0)
            _soundService?.Play(sound);
    }
}
