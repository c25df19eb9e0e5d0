namespace Tovlin.Effects;

/// <summary>Takes something there and back without end.</summary>
public abstract class YoYoAnimation : Behaviour
{
    [Wired]
    protected float _duration = 0.5f;

    /// <summary>Begins by itself whenever the thing is seen.</summary>
    [Wired]
    private bool _animateOnStart = true;

    private Tween? _tween;

    protected bool IsAnimated => _tween is not null;

    /// <summary>Begins anew when it runs already.</summary>
    public virtual void Animate()
    {
        Stop();
        _tween = GoThere().ThereAndBack(Tween.Endless);
    }

    public void Stop()
    {
        _tween?.Kill();
        _tween = null;
        Reset();
    }

    protected abstract Tween GoThere();

    protected abstract void Reset();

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
}
