using System.Collections;
using R3;

namespace Tovlin.Ui.Windows;

/// <summary>
/// Shows views, one after the other in the order in which they were asked for, and removes them. All screens and dialogs pass
/// through here. Removal is immediate: whoever wants a view to fade does that first.
/// </summary>
public sealed class TovlinViewService : IViewService
{
    private readonly GameApi _api;
    private readonly Context _context;
    private readonly UIDynamicData _dynamic;
    private readonly ICoroutineService _coroutineService;
    private readonly TovlinTypedViewFactory _typedViewFactory;
    private readonly TimedCoroutine _timedShowDelayed = new(false, "Show");
    private readonly WindowInstanceCollection _windows = new();

    /// <summary>Wishes that wait for their turn, the oldest first.</summary>
    private readonly List<ShowRequset> _requests = [];

    private readonly List<IDisposableToken> _delayTokens = [];

    private ShowRequset? _currentRequest;

    public TovlinViewService(TovlinTypedViewFactory typedViewFactory, ICoroutineService coroutineService, GameApi api, Context context)
    {
        _typedViewFactory = typedViewFactory;
        _coroutineService = coroutineService;
        _api = api;
        _context = context;
        _dynamic = context.DynamicData.UI;
    }

    public ReactiveProperty<int> WindowStackVersion { get; } = new(0);

    public CanvasProvider CanvasProvider { get; } = new();

    public ShowRequset? Show(ViewType viewType, ViewData? data)
    {
        data ??= new();
        if (data.InitiatedByPlayerInput && ReasonToRefuse(viewType, data) is { } reason)
        {
            Log.Warn(reason);
            return null;
        }

        var request = new ShowRequset(viewType, data);
        _requests.Add(request);
        TryShowNextViewRequest();
        return request;
    }

    public bool Exists(ViewType viewType) => _windows.Contains(viewType);

    public bool IsOverlayed(ViewType viewType) => _windows.IsOverlayed(viewType);

    public bool Remove(ViewType viewType, Action<bool>? onRemoved = null)
    {
        var window = _windows.Take(viewType);
        if (window is null)
        {
            Log.Warn($"Not found: {viewType}");
        }
        else
        {
            var top = _windows.Top;
            _dynamic.CurrentOpenViewCell.Value = top;
            _dynamic.CurrentOpenTypedViewCell.Value = _windows[top]?.TypedView;
            End(window.TypedView);
        }

        _dynamic.ClosedViewStream.OnNext(viewType);
        onRemoved?.Invoke(window is not null);
        if (window is not null)
            WindowStackVersion.Value++;
        return window is not null;
    }

    /// <summary>Removes every view, the one on top last.</summary>
    public void ClearCanvases()
    {
        foreach (var viewType in _windows.All)
            Remove(viewType);
    }

    public DelayToken AddDelayToken(DelayToken token)
    {
        _delayTokens.Add(token);
        token.onChange += TryShowNextViewRequest;
        return token;
    }

    /// <summary>A tap that comes while a view is on its way is one too many.</summary>
    private string? ReasonToRefuse(ViewType viewType, ViewData data)
    {
        if (_currentRequest is not null)
            return "Clicking while show is in progress. Discarding...";
        if (_requests.Exists(request => request.Type.Equals(viewType)))
            return $"Double request for {viewType}. Discarding...";
        return data.AffectedByDelayToken
            && !_delayTokens.AreDoneAndRemoveDisposed() ? "Clicking while Delay Tokens are active. Discarding..." : null;
    }

    /// <summary>The oldest wish; while something holds windows back, the oldest that doesn't care or refreshes an open view.</summary>
    private ShowRequset? NextRequest() => _delayTokens.AreDoneAndRemoveDisposed()
        ? _requests.FirstOrDefault()
        : _requests.Find(request => !request.Data.AffectedByDelayToken || _windows.Contains(request.Type));

    private void TryShowNextViewRequest()
    {
        if (_currentRequest is not null || NextRequest() is not { } request)
            return;
        _currentRequest = request;
        _requests.Remove(request);
        _timedShowDelayed.Reset(ShowDelayedImpl(request), () => OnShowExit(request), nameForInspector: $"showing {request.Type}");
        _coroutineService.Run(_timedShowDelayed.GetCoroutine());
    }

    private void OnShowExit(ShowRequset request)
    {
        _currentRequest = null;

        // A view that failed while it was set up would stay half filled and deaf.
        if (request.View is null && _windows.Contains(request.Type))
            Remove(request.Type);
        request.RequestProcessed = true;
        TryShowNextViewRequest();
    }

    private IEnumerator ShowDelayedImpl(ShowRequset request)
    {
        var (viewType, data) = (request.Type, request.Data);
        if (Find(viewType) is not { } view)
        {
            request.LacksTemplate = true;
            yield break;
        }

        view.Object.SetParent(CanvasProvider.GetCanvasTransform(view.CanvasType).Object, keepWorld: false);
        _windows.Put(viewType, new(view, data));
        BringToFront(view);
        data.onComplete?.Invoke(view);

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
            Log.Exception(e, $"finishing the set-up of {viewType}", view);
        }

        if (view.TakesTheTop)
        {
            _dynamic.CurrentOpenViewCell.Value = viewType;
            _dynamic.CurrentOpenTypedViewCell.Value = view;
        }

        WindowStackVersion.Value++;
        _dynamic.OpenedViewStream.OnNext(viewType);
        request.View = view;
    }

    /// <summary>The open one, else one that waits in the scene, else a new one.</summary>
    private TypedView? Find(ViewType viewType)
    {
        if (_windows[viewType]?.TypedView is { IsDestroyed: false } open)
            return open;
        return Singleton.Get<CanvasViewsSingleton>()?[viewType] ?? _typedViewFactory.Create(viewType, CanvasProvider.WindowCanvas);
    }

    /// <summary>Over all others of its layer but those whose templates want to lie higher.</summary>
    private static void BringToFront(TypedView view) =>
        view.Object.SiblingIndex =
            view.Object.Parent!.Children.Count(o => o != view.Object && !(o.Get<TypedView>()?.SortDepth > view.SortDepth));

    private static void End(TypedView view)
    {
        if (!view.Exists())
            return;
        try
        {
            view.OnViewRemove();
        }
        catch (Exception e)
        {
            Log.Exception(e, $"removing {view.Type}", view);
        }

        if (Singleton.Get<CanvasViewsSingleton>()?.TryHide(view.Type) != true)
            view.Object.Destroy();
    }
}
