using System.Numerics;

namespace Tovlin.Effects;

/// <summary>Lets a thing grow and shrink without end.</summary>
public sealed class ScaleYoYoAnimation : Behaviour
{
    [Wired]
    private float _duration = 0.5f;

    [Wired]
    private Vector3 _scale = new(1.1f);

    /// <summary>Begins by itself whenever the thing is seen.</summary>
    [Wired]
    private bool _animateOnStart = true;

    private Tween? _tween;
    private bool _animated;

    /// <summary>Does nothing while it runs already.</summary>
    public void Animate()
    {
        if (_animated)
            return;
        _animated = true;
        Reset();
        _tween = Placement.ScaleTo(_scale, _duration, Ease.Linear).ThereAndBack(Tween.Endless);
    }

    public void Stop()
    {
        _animated = false;
        Reset();
    }

    /// <summary>How large it gets from the next start on.</summary>
    public void SetScale(Vector3 scale) => _scale = scale;

    protected override void OnEnabled()
    {
        if (_animateOnStart)
            Animate();
    }

    protected override void OnDisabled()
    {
        if (_animateOnStart)
            Stop();
    }

    private void Reset()
    {
        _tween?.Kill();
        Placement.LocalScale = Vector3.One;
    }
}
