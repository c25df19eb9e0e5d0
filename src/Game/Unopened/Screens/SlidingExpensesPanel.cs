using System.Numerics;

namespace Tovlin.Unopened.Screens;

public readonly record struct SlidingPanelData(bool IsAlwaysOpen);

/// <summary>A move that waits for the next frame, so that several changes make one.</summary>
public record struct CorrectPosition(bool NeedUpdate, float Time, float Position)
{
    public void Update(float position, float time) => (NeedUpdate, Position, Time) = (true, position, time);

    public void Reset() => (NeedUpdate, Time) = (false, 0);
}

/// <summary>A drawer with the costs of a month, a line for each.</summary>
public sealed class SlidingExpensesPanel : InnerView<SlidingPanelData>
{
    private const float NoTime = 0.01f;

    public Button SlidingButton = null!;
    public Image ArrowUp = null!;
    public Image ArrowDown = null!;

    /// <summary>The main line. Further ones are copies of it.</summary>
    public Label ExpensesToDuplicate = null!;

    private readonly Dictionary<string, Label> _additionalExpenses = [];
    private SlidingPanelData _data;
    private bool _isOpen;
    private CorrectPosition _correctPosition;
    private Tween? _changePosition;

    public Vector2 CloseOffset { get; set; }

    public Vector2 MinimalOpenOffset { get; set; }

    /// <summary>Seconds for a slide.</summary>
    public float SlidingSpeed { get; set; } = 0.25f;

    public float MinimalHeight { get; set; } = 90;

    public float LineHeight { get; set; } = 50;

    private bool CanSlide => !_data.IsAlwaysOpen || _additionalExpenses.Count > 0;

    public override void Fill(SlidingPanelData data)
    {
        base.Fill(data);
        ReBindClick(SlidingButton, Slide);
        _data = data;
        Go(isOpen: false, 0);
    }

    public void UpdateMainExpenses(string info) => ExpensesToDuplicate.Text = info;

    public void AddExpenses(string expensesKey, string info)
    {
        if (!_additionalExpenses.TryGetValue(expensesKey, out var line))
        {
            line = _additionalExpenses[expensesKey] = World.Views.Copy(ExpensesToDuplicate, Object);
            Go(_isOpen, 0);
        }

        line.Text = info;
    }

    public void RemoveExpenses(string expensesKey)
    {
        if (!_additionalExpenses.Remove(expensesKey, out var line))
            return;
        line.Object.Destroy();
        Go(_isOpen, 0);
    }

    public void ClosePanel() => Go(isOpen: false, SlidingSpeed);

    protected override void OnFrame()
    {
        if (!_correctPosition.NeedUpdate)
            return;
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
            Go(!_isOpen, SlidingSpeed);
    }

    private void Go(bool isOpen, float time)
    {
        _isOpen = isOpen;
        _correctPosition.Update(GetPosition(), time);
    }

    private float GetPosition() =>
        _isOpen ? 0 : MinimalHeight + LineHeight * _additionalExpenses.Count - (_data.IsAlwaysOpen ? MinimalOpenOffset : CloseOffset).Y;
}
