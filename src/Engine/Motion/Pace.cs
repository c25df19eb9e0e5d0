namespace Tovlin.Engine.Motion;

/// <summary>How fast a tween is along its way: a named ease or a curve.</summary>
internal readonly record struct Pace(Ease Ease, float Amount = 0, Curve? Curve = null)
{
    public float At(float share) => Curve?.At(share) ?? Ease.At(share, Amount);
}
