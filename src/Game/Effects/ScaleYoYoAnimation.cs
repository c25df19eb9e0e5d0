using System.Numerics;

namespace Tovlin.Effects;

/// <summary>Lets a thing grow and shrink without end.</summary>
public sealed class ScaleYoYoAnimation : YoYoAnimation
{
    [Wired]
    private Vector3 _scale = new(1.1f);

    /// <summary>Does nothing while it runs already.</summary>
    public override void Animate()
    {
        if (!IsAnimated)
            base.Animate();
    }

    /// <summary>How large it gets from the next start on.</summary>
    public void SetScale(Vector3 scale) => _scale = scale;

    protected override Tween GoThere() => Placement.ScaleTo(_scale, _duration, Ease.Linear);

    protected override void Reset() => Placement.LocalScale = Vector3.One;
}
