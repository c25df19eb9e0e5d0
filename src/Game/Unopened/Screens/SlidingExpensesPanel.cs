/*
 * Lists costs in a panel that slides between an open and a closed position. Fill, the button,
 * ClosePanel and changes of rows don't move it directly: MoveTo records the state, target and
 * duration, and the next OnFrame applies them and updates the arrows. Requests before that frame
 * overwrite each other, so the last one wins. Extra rows are kept by key, and their number
 * determines the closed position.
 */
using System.Numerics;

namespace Tovlin.Unopened.Screens;

public readonly record struct SlidingPanelData(bool IsAlwaysOpen);

/// <summary>A movement that starts in the next frame, so that several changes cause a single movement.</summary>
public record struct CorrectPosition(bool NeedUpdate, float Time, float Position)
{
    /// <summary>
    /// Changes the struct in place, so call it on the field itself; a change to a copy would be
    /// lost.
    /// </summary>
    public void Update(float position, float time) => (NeedUpdate, Position, Time) = (true, position, time);

    public void Reset() => (NeedUpdate, Time) = (false, 0);
}

/// <summary>A panel that slides open and lists the costs of a month.</summary>
public sealed class SlidingExpensesPanel : InnerView<SlidingPanelData>
{
    /// <summary>
    /// A shorter duration than this places the panel at once, without a tween; callers pass 0 for
    /// that.
    /// </summary>
    private const float NoTime = 0.01f;

    public Button SlidingButton = null!;
    public Image ArrowUp = null!;
    public Image ArrowDown = null!;

    /// <summary>The first row, which is also the template of all others.</summary>
    public Label ExpensesToDuplicate = null!;

    private readonly Dictionary<string, Label> _additionalExpenses = [];
    private SlidingPanelData _data;
    private bool _isOpen;
    private CorrectPosition _correctPosition;
    private Tween? _changePosition;

    public Vector2 CloseOffset { get; set; }

    public Vector2 MinimalOpenOffset { get; set; }

    /// <summary>The duration of the movement in seconds.</summary>
    public float SlidingSpeed { get; set; } = 0.25f;

    public float MinimalHeight { get; set; } = 90;

    public float LineHeight { get; set; } = 50;

    /// <summary>
    /// An always open panel without extra rows can't slide, and then both arrows are hidden.
    /// </summary>
    private bool CanSlide => !_data.IsAlwaysOpen || _additionalExpenses.Count > 0;

    public override void Fill(SlidingPanelData data)
    {
        base.Fill(data);
        ReBindClick(SlidingButton, Slide);
        // Stored before MoveTo, which uses it to choose the offset.
        _data = data;
        MoveTo(isOpen: false, 0);
    }

    public void UpdateMainExpenses(string info) => ExpensesToDuplicate.Text = info;

    public void AddExpenses(string expensesKey, string info)
    {
        if (!_additionalExpenses.TryGetValue(expensesKey, out var line))
        {
            line = _additionalExpenses[expensesKey] = World.Views.Copy(ExpensesToDuplicate, Object);
            // A new row changes the closed position, so the panel is placed anew. A known key only
            // gets a new text.
            MoveTo(_isOpen, 0);
        }

        line.Text = info;
    }

    public void RemoveExpenses(string expensesKey)
    {
        if (!_additionalExpenses.Remove(expensesKey, out var line))
            return;
        line.Object.Destroy();
        MoveTo(_isOpen, 0);
    }

    public void ClosePanel() => MoveTo(isOpen: false, SlidingSpeed);

    protected override void OnFrame()
    {
        if (!_correctPosition.NeedUpdate)
            return;
        // A tween still running would go on changing the position set below.
        _changePosition?.Kill();
        if (_correctPosition.Time < NoTime)
            Placement.AnchoredPosition = Placement.AnchoredPosition with { Y = _correctPosition.Position };
        else
            _changePosition = Placement.MoveY(_correctPosition.Position, _correctPosition.Time);
        ArrowUp.Object.SetActive(CanSlide && _isOpen);
        ArrowDown.Object.SetActive(CanSlide && !_isOpen);
        _correctPosition.Reset();
    }

    private void Slide()
    {
        if (CanSlide)
            MoveTo(!_isOpen, SlidingSpeed);
    }

    private void MoveTo(bool isOpen, float time)
    {
        // Set first, because GetPosition reads it.
        _isOpen = isOpen;
        _correctPosition.Update(GetPosition(), time);
    }

    /// <summary>
    /// With the default heights, two extra rows and a CloseOffset.Y of 40, the closed position is
    /// 90 + 50 * 2 - 40 = 150; the open one is 0.
    /// </summary>
    private float GetPosition() =>
        _isOpen ? 0 : MinimalHeight + LineHeight * _additionalExpenses.Count - (_data.IsAlwaysOpen ? MinimalOpenOffset : CloseOffset).Y;
}
