using System.Numerics;

namespace Tovlin.Screens.Main.Widgets;

/// <summary>One speed of time; it lights up while it is the present one.</summary>
public sealed class TimeToggle : ToggleReactiveBase
{
    [Wired]
    private SceneObject _image = null!;

    // For layouts that show the state by colour or size; the toggle itself only shows its light.
    public Color OnColor { get; set; }

    public Color OffColor { get; set; }

    public Vector3 OnScale { get; set; } = new(1.2f);

    public Vector3 OffScale { get; set; } = Vector3.One;

    protected override void OnChanged(bool isOn) => _image.SetActive(isOn);
}

/// <summary>Pause, normal and fast. Who may not use it yet reads the price, and is shown the way to it.</summary>
public sealed class TimeControlPanelView : TovlinInnerView
{
    private const float Faded = 0.5f;

    [Wired]
    private TimeToggle _pause = null!;

    [Wired]
    private TimeToggle _normal = null!;

    [Wired]
    private TimeToggle _speedUp = null!;

    [Wired]
    private Button _buy = null!;

    /// <summary>For good, and for both.</summary>
    [Wired]
    private Label _price = null!;

    /// <summary>A sum alone would look like a purse.</summary>
    [Wired]
    private SceneObject _word = null!;

    [Wired]
    private Group _content = null!;

    private GameApi _api = null!;
    private Context _context = null!;

    /// <summary>What words about it point at: the price, while there is one.</summary>
    public SceneObject Subject => _price.Object.IsActive ? _price.Object : Object;

    private TimeManagementContainer.Dynamic Dynamic => _context.DynamicData.TimeManagement;

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        (_api, _context) = (api, context);
        Fill();
    }

    protected override void FillInternal(TaskWaiter waiter)
    {
        ReBindClick(_pause.Toggle, () => Choose(TimeState.Pause));
        ReBindClick(_normal.Toggle, () => Choose(TimeState.Normal));
        ReBindClick(_speedUp.Toggle, () => Choose(TimeState.SpeedUp));
        ReBindClick(_buy, ShowTheWay);
        var events = _context.Events.TimeManagement;
        Subscribe(events.AvailableChanged, Redraw);
        Subscribe(events.TimeStateChanged, Redraw);
        Subscribe(_context.Events.Cycle.DayDoneObservable, ShowPrice);
        Redraw();
    }

    private void ShowTheWay()
    {
        // Whoever asks something there is answered first.
        if (_api.Ui.IsDialogOpen)
        {
            _api.PlaySound("ForbiddenAction", 0.6f);
            return;
        }

        // Nothing is saved in the opening, so nothing may be paid for.
        if (_context.DynamicData.Ftue.Completed)
            _api.UiTools.GoToTimeControlOfferWithAlert();
        else
            _api.Ftue.TellWhenItOpens(Placement, null);
    }

    private void Choose(TimeState state)
    {
        if (state != TimeState.Normal && Dynamic.TimeFeature == TimeFeature.Locked)
            return;
        _context.Services.TimeManagement.SetTimeSpeed(state);
        Report(state);
    }

    private void Report(TimeState state)
    {
        if (state == TimeState.Pause)
            _context.Services.Analytic.OnTimeControlPause();
        else if (state == TimeState.SpeedUp)
            _context.Services.Analytic.OnTimeControlSpeedUp();
    }

    private void Redraw()
    {
        _pause.Change(Dynamic.CurrentState == TimeState.Pause);
        _normal.Change(Dynamic.CurrentState == TimeState.Normal);
        _speedUp.Change(Dynamic.CurrentState == TimeState.SpeedUp);
        var isLocked = Dynamic.TimeFeature == TimeFeature.Locked;
        _buy.Object.SetActive(isLocked);
        ShowPrice();
        _content.Alpha = isLocked ? Faded : 1;
    }

    /// <summary>Whoever has enough in his pocket sees that he has.</summary>
    private void ShowPrice()
    {
        var id = _context.StaticData.GeneralSettings.TimeControlIap;
        if (Dynamic.TimeFeature != TimeFeature.Locked || _api.IAP.GetIapProductInfo(id) is not { } product)
            return;
        var price = _api.UiTools.IapPriceText(product);
        var purse = _api.IAP.WaitFor(id) == "" ? _api.IAP.PocketMoney : null;
        _word.SetActive(purse is null);
        _price.Text = purse is null ? price : Text("local_store.of_yours", price, purse);
    }
}
