namespace Tovlin.Unopened.Widgets;

/// <summary>
/// Scrolls to an offset. It stops when the player touches the list, and when something else keeps moving the content. The component is
/// only enabled while it scrolls.
/// </summary>
public partial class ScrollRectangleAnimation : ScrollRectangleEventHandler
{
    /// <summary>Whether the first animation jumps to its target.</summary>
    public bool skipFirstAnimation;

    [Wired]
    protected ScrollDirection _direction;

    [Wired]
    protected AnimationSpeedMode _scrollMode;

    [Wired]
    protected float _speed = 1;

    /// <summary>Below this distance the scrolling speeds up, because it would otherwise take very long to reach its target.</summary>
    private const float SpeedUpDistance = 200;

    private bool _targetIsSet;
    private bool _firstFramePlayed;
    private float _previousOffset;
    private int _offsetContested;

    /// <summary>The direction in which the content moves to show later elements.</summary>
    public enum ScrollDirection
    {
        Up = 0,
        Down = 1,
        Left = 2,
        Right = 3,
        Auto = 4,
    }

    public enum AnimationSpeedMode
    {
        DistancePerSecond = 0,
        PortionPerSecond = 1,
        LerpFprDuration = 2,
    }

    public ScrollDirection Direction => _direction == ScrollDirection.Auto ? GetAutoDirection() : _direction;

    public virtual bool IsVertical => Direction is ScrollDirection.Up or ScrollDirection.Down;

    public virtual bool IsNegative => Direction is ScrollDirection.Down or ScrollDirection.Left;

    /// <summary>How far the content was scrolled in its direction.</summary>
    public float Offset
    {
        get => Content.AnchoredPosition[IsVertical ? 1 : 0] * (IsNegative ? -1 : 1);
        set
        {
            var position = Content.AnchoredPosition;
            position[IsVertical ? 1 : 0] = IsNegative ? -value : value;
            Content.AnchoredPosition = position;
            TryResetInertia();
        }
    }

    public float TargetOffset
    {
        get => TargetOffsetInternal;
        set
        {
            TargetOffsetInternal = value;
            Animating = true;
        }
    }

    public bool Animating
    {
        get => Enabled && _targetIsSet;
        set
        {
            if (value != Enabled)
                TryResetInertia();

            // Conflicts over the content in an earlier animation don't count for this one.
            if (value && !Animating)
                _offsetContested = 0;
            Enabled = _targetIsSet = value;
        }
    }

    protected virtual float TargetOffsetInternal { get; set; }

    private Placement Content => scrollRect!.Content!.Placement;

    public override void OnDragPrepared(PointerEvent e) => Animating = false;

    protected virtual ScrollDirection GetAutoDirection() => scrollRect!.Vertical
        ? Content.AnchorMin.Y < 0.5f ? ScrollDirection.Down : ScrollDirection.Up
        : Content.AnchorMin.X < 0.5f ? ScrollDirection.Left : ScrollDirection.Right;

    protected override void OnFrame()
    {
        if (!IsSetUp || !_targetIsSet)
            return;
        World.StayLively();
        TryResetInertia();
        if (skipFirstAnimation && !_firstFramePlayed)
        {
            Offset = TargetOffsetInternal;
            Animating = false;
        }
        else
        {
            GiveUpWhenContested();
            Move(Offset, TargetOffsetInternal);
        }

        (_previousOffset, _firstFramePlayed) = (Offset, true);
    }

    private void GiveUpWhenContested()
    {
        _offsetContested = Math.Max(0, _offsetContested + (LerpUtils.Approximately(Offset, _previousOffset) ? -1 : 1));
        if (_offsetContested <= 3)
            return;
        Log.Error("Scroll animation was contested for a few frames, canceling...", Object);
        Animating = false;
    }

    private void Move(float offset, float target)
    {
        if (_scrollMode != AnimationSpeedMode.PortionPerSecond)
        {
            if (LerpUtils.IsLerpingBySpeed(ref offset, target, _speed, unscaledTime: true))
                Offset = offset;
            else
                Animating = false;
            return;
        }

        var distance = MathF.Abs(offset - target);
        var portion = (float)Time.Delta * _speed * (distance < SpeedUpDistance ? SpeedUpDistance / (distance + 1) : 1);
        Offset = float.Lerp(offset, target, Math.Clamp(portion, 0, 1));
        if (LerpUtils.Approximately(Offset, target))
            Animating = false;
    }
}
