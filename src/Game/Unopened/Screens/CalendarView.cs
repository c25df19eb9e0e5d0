/*
 * Shows the game's date and slides the time controls in and out. Construct stores the context;
 * Fill then shows the current date, subscribes to later days and connects the toggle to
 * ChangeCalendarState. The toggle is locked during a slide, and the end of the slide unlocks it.
 * Each animation keeps its tween in a field, so that the next one can stop it.
 */
using System.Globalization;
using System.Numerics;
using R3;

namespace Tovlin.Unopened.Screens;

public readonly record struct CalendarData(bool IsActiveOnStart)
{
    public static CalendarData ShowOnStart => new(true);

    public static CalendarData HideOnStart => new(false);
}

/// <summary>Shows the date. A tap shows or hides the buttons for the speed of time.</summary>
public sealed class CalendarView : InnerView<CalendarData>
{
    [Wired]
    private SceneObject _timeManagment = null!;

    [Wired]
    private Label _calendarDay = null!;

    [Wired]
    private Label _calendarMonth = null!;

    [Wired]
    private Label _calendarYear = null!;

    [Wired]
    private Toggle _changeState = null!;

    [Wired]
    private Image _arrow = null!;

    private Context _context = null!;
    private Tween? _tweener;
    private Tween? _arrowTweener;
    private Tween? _dayAnimationTween;

    public Vector2 CloseOffset { get; set; }

    public Vector2 OpenOffset { get; set; }

    /// <summary>The duration of the animation in seconds.</summary>
    public float AnimationSpeed { get; set; } = 0.25f;

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        _context = context;
    }

    public override void Fill(CalendarData data)
    {
        Collector.Clear();
        base.Fill(data);
        // Set while no handler of this view is attached, so it starts no slide; the direct call
        // below does that once.
        _changeState.IsOn = data.IsActiveOnStart;
        UpdateDate(_context.DynamicData.Cycle.CurrentDate);
        Subscribe(_context.Events.Cycle.DayObservable, UpdateDate);
        ChangeCalendarState(data.IsActiveOnStart);
        _changeState.ValueChanged += ChangeCalendarState;
        // Clearing the Collector detaches the handler, so a second Fill doesn't leave two of them.
        Collector.Add(Disposable.Create(() => _changeState.ValueChanged -= ChangeCalendarState));
    }

    public void UpdateDate(DateTime date)
    {
        _calendarDay.Text = $"{date:dd}";
        // The invariant culture keeps the month in English whatever the device's language: March
        // gives "MAR".
        _calendarMonth.Text = date.ToString("MMM", CultureInfo.InvariantCulture).ToUpperInvariant();
        _calendarYear.Text = $"{date:yyyy}";
    }

    public void ChangeCalendarState(bool isOn)
    {
        // Closing only moves the controls to CloseOffset; their object stays active.
        _timeManagment.SetActive(true);
        _tweener?.Kill();
        _arrowTweener?.Kill();
        _arrowTweener = _arrow.FadeTo(isOn ? 0 : 1, AnimationSpeed);
        // If this call interrupts a slide, the new tween is the one that unlocks the toggle.
        _changeState.Interactable = false;
        _tweener = _timeManagment.Placement.MoveX((isOn ? OpenOffset : CloseOffset).X, AnimationSpeed)
            .OnComplete(() => _changeState.Interactable = true);
    }

    public void AnimateDay()
    {
        // Stopped first, so that two tweens don't compete for the scale.
        _dayAnimationTween?.Kill();
        _calendarDay.Placement.LocalScale = new(1.3f);
        _dayAnimationTween = _calendarDay.Placement.ScaleTo(1, 0.5f);
    }

    protected override void OnDestroyed()
    {
        _tweener?.Complete();
        base.OnDestroyed();
    }
}
