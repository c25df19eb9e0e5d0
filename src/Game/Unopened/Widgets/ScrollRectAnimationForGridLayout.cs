namespace Tovlin.Unopened.Widgets;

/// <summary>Scrolls a grid to a certain row or column.</summary>
public sealed partial class ScrollRectAnimationForGridLayout : ScrollRectangleAnimation
{
    /// <summary>The index of the row or column; -1 for none.</summary>
    public int TargetScrollRowOrColumn;

    [Wired]
    private float _duration = 1;

    /// <summary>The grid; if the template sets none, the first one among the children.</summary>
    [Wired]
    private GridLayout? _grid;

    public override bool IsSetUp => base.IsSetUp && _grid.Exists();

    protected override float TargetOffsetInternal
    {
        get => CellSize * TargetScrollRowOrColumn;
        set => TargetScrollRowOrColumn = (int)MathF.Floor(value / MathF.Max(1, CellSize));
    }

    private float CellSize => IsVertical ? _grid!.CellSize.Y + (_grid.LineGap ?? _grid.Gap) : _grid!.CellSize.X + _grid.Gap;

    public void JumpToElement(int rowOrColumnIndex)
    {
        TargetScrollRowOrColumn = rowOrColumnIndex;
        Offset = TargetOffsetInternal;
        Animating = true;
    }

    public void ScrollToElement(int rowOrColumn)
    {
        TargetScrollRowOrColumn = rowOrColumn;
        if (_scrollMode == AnimationSpeedMode.LerpFprDuration && _duration <= 0)
            JumpToElement(rowOrColumn);
        else if (_scrollMode == AnimationSpeedMode.LerpFprDuration)
            _speed = MathF.Abs(TargetOffsetInternal - Offset) / _duration;
        Animating = true;
    }

    public void ScrollToElementForDuration(int rowOrColumn, float duration)
    {
        (_scrollMode, _duration) = (AnimationSpeedMode.LerpFprDuration, duration);
        ScrollToElement(rowOrColumn);
    }

    /// <param name="cellsPerSecond">The speed in canvas units per second, not in cells as the name says.</param>
    public void ScrollToElementBySpeed(int rowOrColumn, float cellsPerSecond)
    {
        (_scrollMode, _speed) = (AnimationSpeedMode.DistancePerSecond, cellsPerSecond);
        ScrollToElement(rowOrColumn);
    }

    public void ScrollToElementFastToSlow(int rowOrColumn, float portionPerSecond)
    {
        (_scrollMode, _speed) = (AnimationSpeedMode.PortionPerSecond, portionPerSecond);
        ScrollToElement(rowOrColumn);
    }

    protected override void OnWake()
    {
        base.OnWake();
        _grid ??= GetInChildren<GridLayout>(includeInactive: true);
    }

    protected override void OnEnabled()
    {
        if (TargetScrollRowOrColumn == -1)
            Animating = false;
    }
}
