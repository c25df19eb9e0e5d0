using System.Numerics;

namespace Tovlin.Effects;

/// <summary>Makes an object grow and shrink without end.</summary>
public sealed class ScaleYoYoAnimation : YoYoAnimation
{
    [Wired]
    private Vector3 _scale = new(1.1f);

    /// <summary>Starts the animation. Does nothing if it runs already.</summary>
    public override void Animate()
    {
        if (!IsAnimated)
            base.Animate();
    }

    /// <summary>Sets the largest scale. A running animation keeps its old one.</summary>
    public void SetScale(Vector3 scale) => _scale = scale;

    protected override Tween GoThere() => Placement.ScaleTo(_scale, _duration, Ease.Linear).Calmly();

    protected override void Reset() => Placement.LocalScale = Vector3.One;
}
