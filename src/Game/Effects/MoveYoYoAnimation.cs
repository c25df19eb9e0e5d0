namespace Tovlin.Effects;

/// <summary>Moves an object sideways and back without end.</summary>
public sealed class MoveYoYoAnimation : YoYoAnimation
{
    /// <summary>The distance in canvas units. A negative one is to the left.</summary>
    public float Way;

    private float? _start;

    protected override Tween GoThere() => Placement.MoveX((_start ??= Placement.AnchoredPosition.X) + Way, _duration, Ease.Linear);

    protected override void Reset()
    {
        if (_start is { } start)
            Placement.AnchoredPosition = new(start, Placement.AnchoredPosition.Y);
    }
}
