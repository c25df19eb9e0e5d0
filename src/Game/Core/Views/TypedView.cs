namespace Tovlin.Core.Views;

/// <summary>
/// A window, screen or dialog. The view service shows it in this order: <see cref="OnSetupPrepare"/>,
/// <see cref="Construct"/>, <see cref="BaseView.Setup"/>, <see cref="OnSetupDone"/>; all of them at every show, also when
/// the view was open already.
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

    /// <summary>While it is the latest view, it is the one on top, and the back key is its own.</summary>
    public virtual bool TakesTheTop => true;

    /// <summary>The part that grows and shrinks when the view comes and goes; the whole view when its template names none.</summary>
    public Placement Content => _content ?? Placement;

    /// <summary>What answers taps while the view is ready and nothing covers it; all of it when its template names nothing.</summary>
    public Group InteractableContent => _interactableContent ??= Object.GetOrAdd<Group>();

    /// <summary>A template says false for a view that answers taps at all times.</summary>
    public bool HasInteractableContent { get; set; } = true;

    /// <summary>A template that names another sound, or none, has its way.</summary>
    public string OpenSound { get; set; } = TVAudioPaths.UIGroup.PopupOpen;

    public string CloseSound { get; set; } = "PopupClose";

    public override void Construct(GameApi api, Context context)
    {
        _viewService = api.Ui.ViewService;
        _soundService = context.Services.Sound;
    }

    /// <summary>A view that is half set up answers no taps.</summary>
    public virtual void OnSetupPrepare() => SetInteractable(false);

    public void OnSetupDone()
    {
        Play(OpenSound);
        SetInteractable(true);
        if (!HasInteractableContent || _viewService is not { } service)
            return;

        // A view that is shown again watches the others once, not twice.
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
