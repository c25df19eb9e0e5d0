using R3;

namespace Tovlin.Ui.Windows;

public enum ShowProcessType
{
    Hidden = 0,

    /// <summary>Appearing or disappearing.</summary>
    Process = 1,
    Active = 2,
}

/// <summary>
/// Shows and hides one view. It creates the view, lets the feature fill it, fades it in and removes it. The service lives as long as the
/// game; its view is open at most once at a time.
/// </summary>
/// <remarks>
/// A service with a result resets it, awaits <see cref="ShowAndWait"/>, and reads what its buttons wrote before they called
/// <see cref="Hide()"/>. The cross and the back key hide the view, unless <see cref="DoFill"/> binds the cross to something else.
/// </remarks>
public abstract class WindowService<TView> : IService
    where TView : WindowView
{
    // In seconds. A service may change them when it is created.
    public float CanvasFadeInTime;
    public float BgFadeInTime;
    public float CanvasFadeTime;
    public float BgFadeTime;
    public float BgFadeDelay;
    public Ease CanvasFadeInEase = Ease.OutSine;
    public Ease BgFadeInEase = Ease.Linear;

    protected readonly UiService _ui;
    protected readonly GameApi _api;
    protected readonly Context _context;
    protected readonly DynamicData _dynamic;
    protected readonly TovlinSpriteService _spriteService;

    /// <summary>Subscriptions that last while the view is open. Cleared when it closes.</summary>
    protected readonly CompositeDisposable _collector = [];

    protected TView? _baseView;

    private ShowProcessType _processType;
    private bool _isFilled;
    private TaskCompletionSource _opened = new();
    private TaskCompletionSource _closed = Ended();

    protected WindowService(Context context, GameApi api, UiService ui, float bgFadeInTime, float canvasFadeTime)
    {
        (BgFadeInTime, CanvasFadeTime) = (bgFadeInTime, canvasFadeTime);
        _ui = ui;
        _api = api;
        _context = context;
        _dynamic = context.DynamicData;
        _spriteService = api.Services.Sprites;
        _dynamic.UI.ClosedViewStream.Subscribe(OnClosed);
    }

    public abstract ViewType ViewType { get; }

    private bool IsOpen => _ui.ViewService.Exists(ViewType);

    /// <summary>Whether the view is open, appearing or disappearing.</summary>
    public bool IsViewActive => _processType != ShowProcessType.Hidden;

    /// <summary>Begins to show the view, unless it is open already.</summary>
    public void ShowImpl() => ShowAsyncInner().Forget($"showing {ViewType}");

    /// <summary>Shows the view, unless it is open already, and ends when it has closed.</summary>
    public Task ShowAndWait()
    {
        ShowImpl();
        return WaitFor(ShowProcessType.Hidden);
    }

    /// <summary>Shows the view. Returns true when it is fully visible; false if it was open already or could not be shown.</summary>
    public async Task<bool> ShowAsyncInner()
    {
        if (IsViewActive)
            return false;
        _processType = ShowProcessType.Process;
        _closed = new();
        AwaitNextOpening();
        OnShowBegins();
        var isShown = false;
        try
        {
            isShown = await FillAndFadeIn();
        }
        catch (Exception e)
        {
            Logger.LogException(e, $"showing {ViewType}");
        }
        finally
        {
            OnShowEnds();
        }

        if (!isShown)
        {
            CloseView(hasFailed: true);
            return false;
        }

        _processType = ShowProcessType.Active;
        _baseView!.ContentGroup.Interactable = true;
        _opened.SetResult();
        return true;
    }

    /// <summary>
    /// Ends when the view has reached that state. Waiting for <see cref="ShowProcessType.Active"/> also ends if the latest show has failed.
    /// </summary>
    public Task WaitFor(ShowProcessType type) => type switch
    {
        ShowProcessType.Active => _opened.Task,
        ShowProcessType.Hidden => _closed.Task,
        _ => Flow.Until(() => _processType == type),
    };

    public void Hide() => HideAsync().Forget($"hiding {ViewType}");

    /// <param name="delayMs">Milliseconds to wait before the view closes.</param>
    public void Hide(int delayMs) => HideLater(delayMs).Forget($"hiding {ViewType}");

    /// <summary>Fades the view out and removes it. Does nothing while the view is still appearing.</summary>
    public async Task HideAsync()
    {
        if (_processType != ShowProcessType.Active)
            return;
        _processType = ShowProcessType.Process;
        AwaitNextOpening();
        try
        {
            await FadeOut(_baseView!);
        }
        catch (Exception e)
        {
            Logger.LogException(e, $"hiding {ViewType}");
        }

        CloseView();
    }

    /// <summary>Removes the view at once, without an animation.</summary>
    public virtual void ForceHide()
    {
        if (_processType == ShowProcessType.Active)
            CloseView();
    }

    /// <summary>Creates the view, still invisible. Null if that fails.</summary>
    protected abstract Task<TView?> CreateView();

    /// <summary>Fills the view and binds its buttons. The view appears when this has ended.</summary>
    protected abstract Task DoFill(TView view);

    /// <summary>
    /// Cleans up what <see cref="DoFill"/> has set up and not added to <see cref="_collector"/>. Not called if <see cref="DoFill"/> has
    /// failed.
    /// </summary>
    protected virtual void DoRelease()
    {
    }

    /// <summary>Whether flying rewards lie above this window. For windows in which the player wins something.</summary>
    protected virtual bool RewardsFlyOver => false;

    protected virtual void BgFadeIn() => _baseView?.BgImage.OrNull()?.FadeTo(1, BgFadeInTime, BgFadeInEase);

    protected virtual Task BgFadeOut() =>
        _baseView?.BgImage.OrNull()?.FadeTo(0, BgFadeTime, Ease.Linear).After(BgFadeDelay).Ended ?? Task.CompletedTask;

    protected virtual void OnShowBegins()
    {
    }

    /// <summary>Runs when the view is fully visible or could not be shown.</summary>
    protected virtual void OnShowEnds()
    {
    }

    /// <summary>
    /// Moves flying rewards below this dialog, so that they don't cover its text, or above it if <see cref="RewardsFlyOver"/> is set.
    /// </summary>
    private void PlaceFlights(TView view)
    {
        var ui = _dynamic.UI;
        if (view.CanvasType != CanvasType.Window && ui.FxContent?.Object is { } flights
            && view.Object.Parent is { } layer && flights.Parent == layer.Parent)
            _collector.Add(ui.FlightLayer.Pass(flights, layer, RewardsFlyOver));
    }

    private static TaskCompletionSource Ended()
    {
        var ended = new TaskCompletionSource();
        ended.SetResult();
        return ended;
    }

    /// <summary>Prepares the task for the next opening. Callers that already wait for an opening keep their task.</summary>
    private void AwaitNextOpening()
    {
        if (_opened.Task.IsCompleted)
            _opened = new();
    }

    private async Task<bool> FillAndFadeIn()
    {
        _baseView = await CreateView();
        if (_baseView is null)
            return false;
        PlaceFlights(_baseView);
        BgFadeIn();
        foreach (var cross in _baseView.CloseButtons)
            cross.ReBind(Hide);
        await DoFill(_baseView);
        _isFilled = true;
        ScreenTransition.Rise(_baseView.Content);
        await _baseView.ContentGroup.FadeTo(1, CanvasFadeInTime, CanvasFadeInEase).Ended;

        // The view may have been removed in the meantime.
        if (!IsOpen)
            return false;
        _dynamic.UI.OpenedViewTypesList.Add(ViewType);
        _ui.FinalScreenShow(_baseView);
        return IsOpen;
    }

    private Task FadeOut(TView view)
    {
        view.ContentGroup.Interactable = false;
        return Task.WhenAll(BgFadeOut(), view.ContentGroup.FadeTo(0, CanvasFadeTime, Ease.Linear).Ended);
    }

    private async Task HideLater(int delayMs)
    {
        await Flow.Delay(delayMs);
        await HideAsync();
    }

    /// <summary>Ends this service's show if other code has removed the view, so that callers who wait for the end go on.</summary>
    private void OnClosed(ViewType viewType)
    {
        if (_processType == ShowProcessType.Active && viewType.Equals(ViewType) && !IsOpen)
            CloseView();
    }

    private void CloseView(bool hasFailed = false)
    {
        var view = _baseView;
        _processType = ShowProcessType.Process;
        AwaitNextOpening();
        try
        {
            _collector.Clear();
            if (_isFilled)
                DoRelease();
        }
        catch (Exception e)
        {
            Logger.LogException(e, $"releasing {ViewType}");
        }

        (_baseView, _isFilled) = (null, false);
        _dynamic.UI.OpenedViewTypesList.Remove(ViewType);
        if (view is not null && IsOpen)
            _ui.Hide(ViewType);
        _processType = ShowProcessType.Hidden;
        var (opened, closed) = (_opened, _closed);

        // A caller that waited may show the view again at once. That new show must not count as failed.
        if (hasFailed)
            opened.TrySetResult();
        closed.TrySetResult();
    }
}
