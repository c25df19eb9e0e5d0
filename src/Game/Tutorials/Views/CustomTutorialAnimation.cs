using System.Numerics;

namespace Tovlin.Tutorials.Views;

/// <summary>Animates a target while a step highlights it.</summary>
public class CustomTutorialAnimation : Component
{
    public virtual void OnStart()
    {
    }

    public virtual void OnEnd()
    {
    }

    /// <summary>Like <see cref="OnEnd"/>, but without an animation.</summary>
    public virtual void OnReset()
    {
    }
}

/// <summary>Enlarges and shrinks the target repeatedly.</summary>
public sealed class ScaleTutorialAnimation : CustomTutorialAnimation
{
    private Tween? _tween;

    public override void OnStart() => _tween = Placement.ScaleTo(1.2f, 0.5f, Ease.InCubic).ThereAndBack(Tween.Endless);

    public override void OnEnd()
    {
        _tween?.Kill();
        Placement.ScaleTo(1, 0.125f);
    }

    public override void OnReset()
    {
        _tween?.Kill();
        Placement.LocalScale = Vector3.One;
    }
}
