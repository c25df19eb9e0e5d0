namespace Tovlin.Engine.Motion;

/// <summary>How a tween spends its time: a named ease or a drawn curve.</summary>
internal readonly record struct Pace(Ease Ease, float Amount = 0, Curve? Curve = null)
{
    public float At(float share) => Curve?.At(share) ?? Ease.At(share, Amount);
}
