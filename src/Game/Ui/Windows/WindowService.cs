using R3;

namespace Tovlin.Ui.Windows;

public enum ShowProcessType
{
    Hidden = 0,

    /// <summary>Coming or going.</summary>
    Process = 1,
    Active = 2,
}

/// <summary>Shows one window, whatever its view.</summary>
public interface IWindowService : IService
{
    /// <summary>Goes back as the player would, if a page that opens now would come up behind it. Without a way back it stays.</summary>
    void MakeWayForPages();
}

/// <summary>
/// Shows and hides one view again and again: makes it, lets the feature fill it, lets it come in, and takes it away. Only one of
/// it is there at a time. Lives as long as the game.
/// </summary>
/// <remarks>
/// A service with a result resets it, awaits <see cref="ShowAndWait"/>, and reads what its buttons wrote before they called
/// <see cref="Hide()"/>. The cross and the back key hide the view, unless <see cref="DoFill"/> binds the cross to something else.
/// </remarks>
public abstract class WindowService<TView> : IWindowService
    where TView : WindowView
{
    // Seconds. Features may change them when they are made.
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

    /// <summary>What the service listens to while its view is there. Emptied when the view has gone.</summary>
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

    /// <summary>The view is there, or on its way in or out.</summary>
    public bool IsViewActive => _processType != ShowProcessType.Hidden;

    public void MakeWayForPages()
    {
        if (_baseView is { CanvasType: not CanvasType.Window } view)
            view.GoBack();
    }

    /// <summary>Begins to show the view, unless it is there already.</summary>
    public void ShowImpl() => ShowAsyncInner().Forget($"showing {ViewType}");

    /// <summary>Shows the view, unless it is there already, and ends when it has gone.</summary>
    public Task ShowAndWait()
    {
        ShowImpl();
        return WaitFor(ShowProcessType.Hidden);
    }

    /// <summary>True when the view stands; false when it was there already, or could not be shown.</summary>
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
            isShown = await Come();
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
            End(hasFailed: true);
            return false;
        }

        _processType = ShowProcessType.Active;
        _baseView!.ContentGroup.Interactable = true;
        _opened.SetResult();
        return true;
    }

    /// <summary>
    /// Ends when the view stands, or when it is gone. Waiting for it to stand also ends when the latest show has failed.
    /// </summary>
    public Task WaitFor(ShowProcessType type) => type switch
    {
        ShowProcessType.Active => _opened.Task,
        ShowProcessType.Hidden => _closed.Task,
        _ => Flow.Until(() => _processType == type),
    };

    public void Hide() => HideAsync().Forget($"hiding {ViewType}");

    /// <param name="delayMs">Milliseconds until it begins to go.</param>
    public void Hide(int delayMs) => HideLater(delayMs).Forget($"hiding {ViewType}");

    /// <summary>Lets the view go. One that is still coming in stays.</summary>
    public async Task HideAsync()
    {
        if (_processType != ShowProcessType.Active)
            return;
        _processType = ShowProcessType.Process;
        AwaitNextOpening();
        try
        {
            await Go(_baseView!);
        }
        catch (Exception e)
        {
            Logger.LogException(e, $"hiding {ViewType}");
        }

        End();
    }

    /// <summary>Takes the view away at once.</summary>
    public virtual void ForceHide()
    {
        if (_processType == ShowProcessType.Active)
            End();
    }

    /// <summary>Makes the view, unseen. None when that fails.</summary>
    protected abstract Task<TView?> CreateView();

    /// <summary>Writes into the view and binds its buttons. It appears when this has ended.</summary>
    protected abstract Task DoFill(TView view);

    /// <summary>Ends what <see cref="DoFill"/> has begun and not added to <see cref="_collector"/>. Left out when it has failed.</summary>
    protected virtual void DoRelease()
    {
    }

    /// <summary>Something is won in it that should be seen to arrive.</summary>
    protected virtual bool RewardsFlyOver => false;

    protected virtual void BgFadeIn() => _baseView?.BgImage.OrNull()?.FadeTo(1, BgFadeInTime, BgFadeInEase);

    protected virtual Task BgFadeOut() =>
        _baseView?.BgImage.OrNull()?.FadeTo(0, BgFadeTime, Ease.Linear).After(BgFadeDelay).Ended ?? Task.CompletedTask;

    protected virtual void OnShowBegins()
    {
    }

    /// <summary>The view stands, or could not be shown.</summary>
    protected virtual void OnShowEnds()
    {
    }

    /// <summary>The words of a dialog are there to be read: what is in the air flies on below it.</summary>
    private void KeepClear(TView view)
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

    /// <summary>Whoever waits already goes on waiting.</summary>
    private void AwaitNextOpening()
    {
        if (_opened.Task.IsCompleted)
            _opened = new();
    }

    private async Task<bool> Come()
    {
        _baseView = await CreateView();
        if (_baseView is null)
            return false;
        KeepClear(_baseView);
        BgFadeIn();
        foreach (var cross in _baseView.CloseButtons)
            cross.ReBind(Hide);
        await DoFill(_baseView);
        _isFilled = true;
        ScreenTransition.Rise(_baseView.Content);
        await _baseView.ContentGroup.FadeTo(1, CanvasFadeInTime, CanvasFadeInEase).Ended;

        // Somebody may have removed it in the meantime.
        if (!IsOpen)
            return false;
        _dynamic.UI.OpenedViewTypesList.Add(ViewType);
        _ui.FinalScreenShow(_baseView);
        return IsOpen;
    }

    private Task Go(TView view)
    {
        view.ContentGroup.Interactable = false;
        return Task.WhenAll(BgFadeOut(), view.ContentGroup.FadeTo(0, CanvasFadeTime, Ease.Linear).Ended);
    }

    private async Task HideLater(int delayMs)
    {
        await Flow.Delay(delayMs);
        await HideAsync();
    }

    /// <summary>Somebody else has removed the view; whoever waits for its end must learn of it all the same.</summary>
    private void OnClosed(ViewType viewType)
    {
        if (_processType == ShowProcessType.Active && viewType.Equals(ViewType) && !IsOpen)
            End();
    }

    private void End(bool hasFailed = false)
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

        // Who hears of the end may show the view again at once; that show is not the one that failed.
        if (hasFailed)
            opened.TrySetResult();
        closed.TrySetResult();
    }
}
