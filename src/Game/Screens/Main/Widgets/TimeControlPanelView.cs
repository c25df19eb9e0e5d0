/*
 * Lets the player switch between paused, normal and fast time. A tap only asks the time service
 * for a speed; the lit button is then derived from the dynamic data when an event reports a
 * change, so the panel follows the game state and not the tap. Redraw is the one place that turns
 * that state into visuals.
 */
using System.Numerics;

namespace Tovlin.Screens.Main.Widgets;

/// <summary>The button for one speed of time. It is lit while that speed is active.</summary>
public sealed class TimeToggle : ToggleReactiveBase
{
    [Wired]
    private SceneObject _image = null!;

    // For layouts that show the state by colour or size. This class itself doesn't use them.
    public Color OnColor { get; set; }

    public Color OffColor { get; set; }

    public Vector3 OnScale { get; set; } = new(1.2f);

    public Vector3 OffScale { get; set; } = Vector3.One;

    protected override void OnChanged(bool isOn) => _image.SetActive(isOn);
}

/// <summary>The buttons for pause, normal and fast time. While they are locked, a tap leads to the offer that unlocks them.</summary>
public sealed class TimeControlPanelView : TovlinInnerView
{
    private const float LockedAlpha = 0.5f;

    [Wired]
    private TimeToggle _pause = null!;

    [Wired]
    private TimeToggle _normal = null!;

    [Wired]
    private TimeToggle _speedUp = null!;

    [Wired]
    private Button _buy = null!;

    [Wired]
    private Group _content = null!;

    private GameApi _api = null!;
    private Context _context = null!;

    private TimeManagementContainer.Dynamic Dynamic => _context.DynamicData.TimeManagement;

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        (_api, _context) = (api, context);
        // Comes last because FillInternal reads both _api and _context.
        Fill();
    }

    protected override void FillInternal(TaskWaiter waiter)
    {
        ReBindClick(_pause.Toggle, () => Choose(TimeState.Pause));
        ReBindClick(_normal.Toggle, () => Choose(TimeState.Normal));
        ReBindClick(_speedUp.Toggle, () => Choose(TimeState.SpeedUp));
        ReBindClick(_buy, _api.UiTools.GoToTimeControlOfferWithAlert);
        var events = _context.Events.TimeManagement;
        Subscribe(events.AvailableChanged, Redraw);
        Subscribe(events.TimeStateChanged, Redraw);
        // The events only report later changes, so the present state is drawn here once.
        Redraw();
    }

    private void Choose(TimeState state)
    {
        // Normal time passes even while the feature is locked, so the player can still return to
        // it. Pause and fast time end here, before the service is called or anything is reported.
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
        // Both events lead here, so unlocking the feature hides this button and restores full
        // opacity without a new fill.
        _buy.Object.SetActive(isLocked);
        _content.Alpha = isLocked ? LockedAlpha : 1;
    }
}
