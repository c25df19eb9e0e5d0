namespace Tovlin.Effects;

/// <summary>The base of animations that move between two states without end.</summary>
public abstract class YoYoAnimation : Behaviour
{
    [Wired]
    protected float _duration = 0.5f;

    /// <summary>Whether the animation starts and stops whenever the object is switched on and off.</summary>
    [Wired]
    private bool _animateOnStart = true;

    private Tween? _tween;

    protected bool IsAnimated => _tween is not null;

    /// <summary>Starts the animation. One that runs already starts again.</summary>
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
