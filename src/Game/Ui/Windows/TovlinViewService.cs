using System.Collections;
using R3;

namespace Tovlin.Ui.Windows;

/// <summary>
/// Shows views, in the order of the requests, and removes them. All screens and dialogs use it. A removal is immediate; callers that want a
/// view to fade must do that first.
/// </summary>
public partial class TovlinViewService : IViewService, Singleton.ILoadingProgressForInspector
{
    private readonly GameApi _api;
    private readonly Context _context;
    private readonly UIDynamicData _dynamic;
    private readonly ICoroutineService _coroutineService;
    private readonly ITypedViewFactory _typedViewFactory;
    private readonly TimedCoroutine _timedShowDelayed = new(false, "Show");
    private readonly List<IDisposableToken> _delayTokens = [];

    private ShowRequset? _currentRequest;

    public TovlinViewService(ITypedViewFactory typedViewFactory, ICoroutineService coroutineService, GameApi api, Context context)
    {
        _typedViewFactory = typedViewFactory;
        _coroutineService = coroutineService;
        _api = api;
        _context = context;
        _dynamic = context.DynamicData.UI;
    }

    public ReactiveProperty<int> WindowStackVersion { get; } = new(0);

    public CanvasProvider CanvasProvider { get; } = new();

    public bool ReadyToShow => true;

    /// <summary>For developers: the step that the latest show has reached.</summary>
    public string SetupStepDebug { get; private set; } = "";

    /// <summary>The component that keeps the scene's views. It is created if there is none.</summary>
    private static CanvasViewsSingleton Scene =>
        Singleton.Get<CanvasViewsSingleton>().OrNull() ?? new SceneObject("Views").Add<CanvasViewsSingleton>();

    private static WindowInstanceCollection Windows => Scene.TypedViewInstances;

    private static List<ShowRequset> Requests => Scene.ShowRequests;

    public ShowRequset? Show(ViewType viewType, ViewData? data)
    {
        data ??= GetDefaltViewData();
        if (data.InitiatedByPlayerInput && ReasonToRefuse(viewType, data) is { } reason)
        {
            Logger.LogWarning(reason);
            return null;
        }

        var request = new ShowRequset(viewType, data);
        Requests.Add(request);
        TryShowNextViewRequest();
        return request;
    }

    public bool Exists(ViewType viewType) => Windows.Contains(viewType);

    public bool IsOverlayed(ViewType viewType) => Windows.IsOverlayed(viewType);

    public T? FindView<T>(ViewType viewType)
        where T : TypedView
    {
        if (!Exists(viewType))
            Logger.LogError($"viewType: {viewType} not exist");
        return Windows[viewType]?.TypedView as T;
    }

    /// <param name="state">Set to the name of the view that is being shown.</param>
    /// <param name="progress01">Not changed: the progress of a show is unknown.</param>
    public bool IsLoading(ref string state, ref float progress01)
    {
        state = _currentRequest?.Type.Name ?? state;
        return _currentRequest is not null;
    }

    public bool Remove(ViewType viewType, Action<bool>? onRemoved = null)
    {
        _context.Events.UI.OnScreenHidden.OnNext(viewType);
        if (Windows.Take(viewType) is not { } window)
        {
            Logger.LogWarning($"Not found: {viewType}");
            onRemoved?.Invoke(false);
            return false;
        }

        if (!window.TypedView.Exists())
            Logger.LogError("View Was already destroyed");
        if (_currentRequest is not null)
            Logger.LogError($"Trying to remove view while show is in progress: {viewType}");
        UpdateCurrentView();
        RemoveFromScene(viewType, window);
        onRemoved?.Invoke(true);
        WindowStackVersion.Value++;
        return true;
    }

    /// <summary>Removes all views one after the other, the current one last.</summary>
    public async Task RemoveAllLoadedViews()
    {
        var current = _dynamic.CurrentOpenViewCell.Value;
        foreach (var viewType in Windows.All.Where(other => !other.Equals(current)).Append(current))
        {
            var isRemoved = false;
            Remove(viewType, _ => isRemoved = true);
            await Flow.Until(() => isRemoved);
        }
    }

    /// <summary>Removes all views at once, and then the view that is current by then.</summary>
    public void ClearCanvases()
    {
        foreach (var viewType in Windows.All)
            Remove(viewType);
        Remove(_dynamic.CurrentOpenViewCell.Value);
    }

    public DelayToken AddDelayToken(DelayToken token)
    {
        _delayTokens.Add(token);
        token.onChange += TryShowNextViewRequest;
        return token;
    }

    protected virtual ViewData GetDefaltViewData() => new TovlinViewData();

    /// <summary>
    /// Why a request that comes from a tap is refused, or null. The player may have tapped twice, or while another view was opening.
    /// </summary>
    private string? ReasonToRefuse(ViewType viewType, ViewData data)
    {
        if (_currentRequest is not null)
            return "Clicking while show is in progress. Discarding...";
        if (Requests.Exists(request => request.Type.Equals(viewType)))
            return $"Double request for {viewType}. Discarding...";
        return data.AffectedByDelayToken
            && !_delayTokens.AreDoneAndRemoveDisposed() ? "Clicking while Delay Tokens are active. Discarding... " : null;
    }

    /// <summary>
    /// The oldest request. While delay tokens hold views back, only requests that ignore the tokens or refresh an open view count.
    /// </summary>
    private ShowRequset? NextRequest() => _delayTokens.AreDoneAndRemoveDisposed()
        ? Requests.FirstOrDefault()
        : Requests.Find(request => !request.Data.AffectedByDelayToken || Windows.Contains(request.Type));

    private void TryShowNextViewRequest()
    {
        if (_currentRequest is not null || NextRequest() is not { } request)
            return;
        _currentRequest = request;
        SetupStepDebug = $"Starting Show Delayed {request.Type}";
        Requests.Remove(request);
        _timedShowDelayed.Reset(ShowDelayedImpl(request), () => OnShowExit(request), nameForInspector: $"showing {request.Type}");
        _coroutineService.Run(_timedShowDelayed.GetCoroutine());
    }

    private void OnShowExit(ShowRequset request)
    {
        _currentRequest = null;

        // A view whose set-up failed would stay open half filled.
        if (request.View is null && Windows.Contains(request.Type))
            Remove(request.Type);
        request.RequestProcessed = true;
        TryShowNextViewRequest();
    }

    private IEnumerator ShowDelayedImpl(ShowRequset request)
    {
        var (viewType, data) = (request.Type, request.Data);
        var (source, finding) = Find(viewType);
        while (!finding.IsCompleted)
            yield return null;
        StartupTrace.Mark($"UiShow.Source:{source}");
        var view = finding.GetAwaiter().GetResult();
        request.LacksTemplate = view is null;

        // Add it first, so that it is removed again if anything below fails.
        if (view is not null)
            Windows.Put(viewType, new(view, data));
        data.onComplete?.Invoke(view);
        if (view is null)
            yield break;
        view.Object.SetParent(CanvasProvider.GetCanvasTransform(view.CanvasType).Object, keepWorld: false);
        BringToFront(view);

        SetupStepDebug = $"OnSetupPrepare {viewType}";
        view.OnSetupPrepare();
        view.Construct(_api, _context);
        yield return view.Setup(data);
        if (!view.Exists())
            yield break;
        try
        {
            view.OnSetupDone();
        }
        catch (Exception e)
        {
            Logger.LogException(e, $"finishing the set-up of {viewType}");
        }

        _dynamic.CurrentOpenViewCell.Value = viewType;
        _dynamic.CurrentOpenTypedViewCell.Value = view;
        WindowStackVersion.Value++;
        _dynamic.OpenedViewStream.OnNext(viewType);
        request.View = view;
    }

    /// <summary>Finds the view: the open one, else one that is ready in the scene, else a new one.</summary>
    private (string Source, Task<TypedView?> View) Find(ViewType viewType)
    {
        if (Windows[viewType]?.TypedView is { IsDestroyed: false } open)
            return ("Stack", Task.FromResult<TypedView?>(open));
        if (Scene[viewType] is { } waiting)
            return ("PreInstantiated", Task.FromResult<TypedView?>(waiting));
        if (Scene.ViewsAsset.TryGet(viewType, out var template))
            return ("PrefabInstantiate", Task.FromResult(TovlinTypedViewFactory.Build(viewType, template, CanvasProvider.WindowCanvas)));
        return ("FactoryCreate", _typedViewFactory.Create(viewType, CanvasProvider.WindowCanvas));
    }

    /// <summary>Puts a view above the others of its layer, except those with a higher sort depth.</summary>
    private static void BringToFront(TypedView view) =>
        view.Object.SiblingIndex =
            view.Object.Parent!.Children.Count(o => o != view.Object && !(o.Get<TypedView>()?.SortDepth > view.SortDepth));

    private void UpdateCurrentView()
    {
        var top = Windows.Top;
        var view = Windows[top]?.TypedView;
        if (!top.Equals(TovlinViewType.None) && !view.Exists())
            Logger.LogError($"Last view is null for {top}");
        _dynamic.CurrentOpenViewCell.Value = top;
        _dynamic.CurrentOpenTypedViewCell.Value = view;
    }

    /// <summary>Removes a view, and reports that last: a subscriber may show the same view again at once.</summary>
    private void RemoveFromScene(ViewType viewType, WindowInstance window)
    {
        var view = window.TypedView;
        try
        {
            view.OrNull()?.OnViewRemove();
        }
        catch (Exception e)
        {
            Logger.LogException(e, $"removing {viewType}");
        }

        if (!Scene.TryHide(viewType))
        {
            view.Object.Destroy();
            if (!window.ViewData.KeepInCache)
                _typedViewFactory.UnloadPrefab(viewType);
        }

        _dynamic.ClosedViewStream.OnNext(viewType);
    }
}

/// <summary>The default data for a view whose caller gives none.</summary>
public sealed class TovlinViewData : ViewData;
