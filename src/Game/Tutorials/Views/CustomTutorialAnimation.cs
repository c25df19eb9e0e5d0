using System.Numerics;

namespace Tovlin.Tutorials.Views;

/// <summary>Stands beside a marker, and lets its object call for attention while a step talks about it.</summary>
public class CustomTutorialAnimation : Component
{
    public virtual void OnStart()
    {
    }

    public virtual void OnEnd()
    {
    }

    /// <summary>As <see cref="OnEnd"/>, without a motion.</summary>
    public virtual void OnReset()
    {
    }
}

/// <summary>It swells, again and again.</summary>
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
