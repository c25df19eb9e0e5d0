namespace Tovlin.Effects;

/// <summary>Lets a thing glide to one side and back without end.</summary>
public sealed class MoveYoYoAnimation : YoYoAnimation
{
    /// <summary>How far, in canvas units; less than nothing is to the left.</summary>
    public float Way;

    private float? _start;

    protected override Tween GoThere() => Placement.MoveX((_start ??= Placement.AnchoredPosition.X) + Way, _duration, Ease.Linear);

    protected override void Reset()
    {
        if (_start is { } start)
            Placement.AnchoredPosition = new(start, Placement.AnchoredPosition.Y);
    }
}
