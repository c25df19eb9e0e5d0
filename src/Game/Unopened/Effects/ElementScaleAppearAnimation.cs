using System.Numerics;

namespace Tovlin.Unopened.Effects;

/// <summary>Enlarges an object from nothing to its normal size.</summary>
public sealed class ElementScaleAppearAnimation : AppearAnimation
{
    /// <summary>Whether the object becomes slightly too large and then slightly too small before it reaches its size.</summary>
    [Wired]
    private bool _punch = false;

    [Wired]
    private float _punchPower = 0.1f;

    protected override Tween Appear()
    {
        Placement.LocalScale = Vector3.Zero;
        if (!_punch)
            return Placement.ScaleTo(1, _duration, Ease.OutCubic);
        return new Sequence()
            .Append(Placement.ScaleTo(1 + _punchPower, 0.6f * _duration, Ease.OutCubic))
            .Append(Placement.ScaleTo(1 - _punchPower / 2, 0.3f * _duration))
            .Append(Placement.ScaleTo(1, 0.1f * _duration));
    }
}
