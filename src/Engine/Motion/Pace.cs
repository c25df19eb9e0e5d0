namespace Tovlin.Engine.Motion;

/// <summary>How the speed of a tween changes: by a named ease or a curve.</summary>
internal readonly record struct Pace(Ease Ease, float Amount = 0, Curve? Curve = null)
{
    public float At(float share) => Curve?.At(share) ?? Ease.At(share, Amount);
}
