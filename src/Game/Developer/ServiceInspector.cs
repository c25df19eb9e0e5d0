/*
 * Shows a tabbed developer window over the running game. OnWake creates the window and binds the
 * buttons and the slider, Show and Hide switch it, and OnGui renders it while it is shown, with
 * this object as its page. Load supplies the game's own page for the first tab.
 */
namespace Tovlin.Developer;

/// <summary>The developer window in the running game, with the button that opens it. It is switched off for players.</summary>
public sealed class ServiceInspector : Behaviour, ITAVI, IGotReadOnlyName
{
    /// <summary>Whether the whole object is active.</summary>
    public new readonly ValueByBuildType<bool> Enabled = new() { ReleaseValue = false, DevelopValue = true };

    /// <summary>Meant for services that are still loading. The window doesn't show it.</summary>
    public readonly List<Singleton.ILoadingProgressForInspector> _loadingProgresses = [];

    [Wired] private SceneObject _content = null!;
    [Wired] private Button _closeButton = null!;
    [Wired] private Button _showButton = null!;
    [Wired] private Slider _scaleSlider = null!;

    private readonly ScriptableInspector _scriptableAsset = new();
    private readonly InspectorForEditorOnly _editorOnlyPage = new();
    private readonly tavi.TabContext _tabs = new();
    private readonly Workbench _workbench = new();
    private tavi.GameView.Window? _window;
    private IInspectorMainPage? _mainPage;
    private bool _showed;

    public string GetReadOnlyName() => "Developer window";

    public void Load(IInspectorMainPage mainPage)
    {
        _mainPage = mainPage;
        _scriptableAsset.Load(mainPage);
    }

    /// <summary>
    /// Sets the flag and the content object in one step, so that OnGui and the scene agree.
    /// </summary>
    public void Show() => _content.SetActive(_showed = true);

    public void Hide() => _content.SetActive(_showed = false);

    public void Inspect()
    {
        using var tabs = _tabs.StartContext();
        // Until Load has been called, the editor page fills this tab.
        tavi.AddTab("Game", _mainPage ?? (ITAVI)_editorOnlyPage);
        tavi.AddTab(_workbench);
    }

    protected override void OnWake()
    {
        var window = _window = new(_scaleSlider.Value);
        ReactiveUtils.BindClick(_closeButton, Hide);
        ReactiveUtils.BindClick(_showButton, Show);
        if (World.Device.IsDevelopment)
            TwLog.LogHandler.SavingLogs = true;
        _scaleSlider.ValueChanged += scale => window.Upscale = scale;
        // Deactivates the whole object, show button included, where Enabled is false for the
        // build.
        Object.SetActive(Enabled.Value);
    }

    protected override void OnGui()
    {
        if (_showed)
            _window?.Render(this);
    }
}
