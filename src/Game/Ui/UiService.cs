using System.Numerics;
using R3;

namespace Tovlin.Ui;

/// <summary>The one way in which the game opens, awaits and removes its windows.</summary>
public sealed partial class UiService : IService
{
    private const int RetryMs = 100;

    /// <summary>A view that fails so often in a row will always fail, and whoever waits for it has switched the taps off.</summary>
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

        // One stream under two names; it tells of every closed view twice, before it goes and after.
        _uiEvents.OnScreenHidden = _uiDynamic.ClosedViewStream;
        _uiEvents.OnScreenReady.Subscribe(OnOpened);
        _uiEvents.OnScreenHidden.Subscribe(viewType => _uiDynamic.OpenedViewTypes.Remove(viewType));
    }

    public IViewService ViewService { get; set; }

    /// <summary>There are layers for windows. A game without them plays by its rules alone, and every window stays shut.</summary>
    public bool HasScreen => _uiDynamic.WindowCanvas is not null;

    public bool IsMainScreen => Current.Equals(TovlinViewType.MainScreenView);

    /// <summary>The view on top wants the life to stand still.</summary>
    public bool IsPaused => _uiDynamic.CurrentOpenTypedViewCell.Value is PausedTypedView or PausedTypedViewWithCloseButton;

    /// <summary>A dialog waits for an answer. A page that opens now would come up behind it.</summary>
    public bool IsDialogOpen => _uiDynamic.CurrentOpenTypedViewCell.Value is { CanvasType: CanvasType.Dialog };

    /// <summary>The view on top.</summary>
    public ViewType Current => _uiDynamic.CurrentOpenViewCell.Value;

    /// <summary>
    /// Ends when the view stands; a show that brings none is tried again. None when the wish was dropped or the view can't be made;
    /// the log says why.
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

    /// <summary>A window without a service: it comes in, stays until its cross is pressed, and goes. Ends when it has gone.</summary>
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

    /// <param name="rewards">The window finds what it shows by itself.</param>
    public void ShowRewards(IReadOnlyList<SimpleRewardPrototype>? rewards)
    {
        _ = rewards;
        ViewService.Show(TovlinViewType.SupportRewardWindowView, null);
    }

    /// <summary>Lets one of the markets, or the question about a job, go in its own way.</summary>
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

    /// <summary>Removes a view at once.</summary>
    public void Hide(ViewType type) => ViewService.Remove(type);

    public void Hide(ViewType type, Action? onComplete) => ViewService.Remove(type, _ => onComplete?.Invoke());

    public void HideAllScreens() => ViewService.ClearCanvases();

    /// <summary>The first step of every dialog: the view stands, but can't be seen yet.</summary>
    public Task<BaseDialogView?> InitialDIalogShow(ViewType type) => ShowUnseen<BaseDialogView>(type);

    public Task<BaseScreenWindowView?> InitialScreenShow(ViewType type) => ShowUnseen<BaseScreenWindowView>(type);

    /// <summary>Tells everybody that the view is ready.</summary>
    public void FinalScreenShow(TypedView view) => _uiEvents.OnScreenReady.OnNext(view.Type);

    /// <summary>Stories ask for it before they begin. Whatever is open stays: they lie above it.</summary>
    public Task ReturnToMainView() => ReturnToMainViewOrView(TovlinViewType.MainScreenView);

    /// <inheritdoc cref="ReturnToMainView"/>
    public Task ReturnToMainViewOrView(ViewType viewType)
    {
        _ = viewType;
        return Task.CompletedTask;
    }

    public Task ShowLoadingView() => _api.Services.LoadingWindow.ShowSoftly();

    public void HideLoadingView() => _api.Services.LoadingWindow.Hide();

    /// <summary>The end of a life; goes on when the player has read it.</summary>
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
