using System.Numerics;
using R3;

namespace Tovlin.Ui;

/// <summary>Opens, awaits and removes all windows of the game.</summary>
public sealed partial class UiService : IService
{
    private const int RetryMs = 100;

    /// <summary>
    /// How often a show is tried. A view that has failed so often will fail again, and the caller may have switched the taps off.
    /// </summary>
    private const int MostAttempts = 20;

    private readonly GameApi _api;
    private readonly UIDynamicData _uiDynamic;
    private readonly UIEventDataData _uiEvents;

    public UiService(Context context, GameApi api)
    {
        _api = api;
        _uiDynamic = context.DynamicData.UI;
        _uiEvents = context.Events.UI;
        FindParts();
        ViewService = new TovlinViewService(new TovlinTypedViewFactory(), new CoroutineService(), api, context);

        // Both names share one stream. It reports each closed view twice: before its removal and after.
        _uiEvents.OnScreenHidden = _uiDynamic.ClosedViewStream;
        _uiEvents.OnScreenReady.Subscribe(OnOpened);
        _uiEvents.OnScreenHidden.Subscribe(viewType => _uiDynamic.OpenedViewTypes.Remove(viewType));
    }

    public IViewService ViewService { get; set; }

    /// <summary>Whether the scene has layers for windows. Without them the rules still work, but no window opens.</summary>
    public bool HasScreen => _uiDynamic.WindowCanvas is not null;

    public bool IsMainScreen => Current.Equals(TovlinViewType.MainScreenView);

    /// <summary>Whether the view on top stops the days of the life.</summary>
    public bool IsPaused => _uiDynamic.CurrentOpenTypedViewCell.Value is PausedTypedView or PausedTypedViewWithCloseButton;

    /// <summary>The view on top.</summary>
    public ViewType Current => _uiDynamic.CurrentOpenViewCell.Value;

    /// <summary>
    /// Shows a view and returns it when it is set up. Tries again if that fails. Returns null if the request was refused or the view can't
    /// be made; the log says why.
    /// </summary>
    public async Task<TypedView?> Show(ViewType viewType, ViewData? viewData = null)
    {
        for (var attempt = 1; HasScreen && ViewService.Show(viewType, viewData) is { } request; attempt++)
        {
            await Flow.Until(() => request.View is not null || request.RequestProcessed);
            if (request.View is not null || request.LacksTemplate || attempt == MostAttempts)
                return request.View;
            await Flow.Delay(RetryMs);
        }

        return null;
    }

    /// <summary>Shows a window that has no service until the player closes it. Ends when the window is removed.</summary>
    public async Task ShowWindow<TData>(ViewType viewType, TData? data = null)
        where TData : ViewData, new()
    {
        data ??= new();
        data.onComplete += static view =>
        {
            view?.Content.LocalScale = new Vector3(0.6f, 0.3f, 1);
            view?.InteractableContent.Alpha = 0;
        };
        if (await Show(viewType, data) is not { } view)
            return;
        var closed = false;
        data.OnViewClose += () => closed = true;
        await ScreenTransition.ScaleAppear(view.Content, view.InteractableContent, Ease.OutBack);
        await Flow.Until(() => closed || !ViewService.Exists(viewType));
        if (!ViewService.Exists(viewType))
            return;
        await ScreenTransition.ScaleHide(view.Content, view.InteractableContent, Ease.InBack);
        ViewService.Remove(viewType);
    }

    /// <param name="rewards">Not used: the window finds the rewards by itself.</param>
    public void ShowRewards(IReadOnlyList<SimpleRewardPrototype>? rewards)
    {
        _ = rewards;
        ViewService.Show(TovlinViewType.SupportRewardWindowView, null);
    }

    /// <summary>Closes the work page, the environment page or the job dialog with its own animation. Throws for any other view.</summary>
    public async Task Close(ViewType viewType)
    {
        if (viewType.Equals(TovlinViewType.WorkConfirmDialogView))
            _api.Services.WorkConfirmDialog.Hide();
        else if (viewType.Equals(TovlinViewType.WorkScreenWindowView))
            await _api.Services.WorkScreen.HideAsync();
        else if (viewType.Equals(TovlinViewType.EnvironmentScreenWindowView))
            await _api.Services.EnvironmentScreen.HideAsync();
        else
            throw new InvalidOperationException("UNHANDLED CLOSE");
    }

    /// <summary>Removes a view at once, without an animation.</summary>
    public void Hide(ViewType type) => ViewService.Remove(type);

    public void Hide(ViewType type, Action? onComplete) => ViewService.Remove(type, _ => onComplete?.Invoke());

    public void HideAllScreens() => ViewService.ClearCanvases();

    /// <summary>Creates a dialog's view, which stays invisible for now. This is the first step of every dialog.</summary>
    public Task<BaseDialogView?> InitialDIalogShow(ViewType type) => ShowUnseen<BaseDialogView>(type);

    /// <summary>Creates a page's view, which stays invisible for now. This is the first step of every page.</summary>
    public Task<BaseScreenWindowView?> InitialScreenShow(ViewType type) => ShowUnseen<BaseScreenWindowView>(type);

    /// <summary>Reports that the view is ready.</summary>
    public void FinalScreenShow(TypedView view) => _uiEvents.OnScreenReady.OnNext(view.Type);

    /// <summary>Does nothing: stories lie above all open windows, so nothing has to close. Stories call it before they begin.</summary>
    public Task ReturnToMainView() => ReturnToMainViewOrView(TovlinViewType.MainScreenView);

    /// <inheritdoc cref="ReturnToMainView"/>
    public Task ReturnToMainViewOrView(ViewType viewType)
    {
        _ = viewType;
        return Task.CompletedTask;
    }

    public Task ShowLoadingView() => _api.Services.LoadingWindow.ShowSoftly();

    public void HideLoadingView() => _api.Services.LoadingWindow.Hide();

    /// <summary>Shows the last page of a life. Ends when the player has closed it.</summary>
    public Task ShowDeathView() => _api.Services.GameOverDialog.Show();

    private async Task<TView?> ShowUnseen<TView>(ViewType type)
        where TView : WindowView
    {
        var view = await Show(type, new() { onComplete = static view => (view as WindowView)?.MakeUnseen() });
        if (view is null or TView)
            return (TView?)view;
        Log.Error($"{type} is a {view.GetType().Name}, not a {typeof(TView).Name}", view);
        Hide(type);
        return null;
    }

    private void FindParts()
    {
        var world = World.Current;
        if (world.Registry.Find<CanvasesComponent>(includeInactive: true) is { } layers)
        {
            _uiDynamic.WindowCanvas = layers.Windows;
            _uiDynamic.TutorialCanvas = layers.Tutorials;
        }

        _uiDynamic.FxContent = world.Root.FindTagged("FxContent")?.Placement;
        _uiDynamic.WarningText = world.Registry.Find<WarningText>(includeInactive: true);
        _uiDynamic.Tooltip = world.Registry.Find<TooltipView>(includeInactive: true);
        _uiDynamic.TapFinger = world.Registry.Find<TapFingerView>(includeInactive: true);
    }

    private void OnOpened(ViewType viewType)
    {
        _uiDynamic.LastOpened = viewType;
        _uiDynamic.OpenedViewTypes.TryAdd(viewType, viewType);
    }
}
