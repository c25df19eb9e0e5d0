using System.Collections;

namespace Tovlin.Unopened.Effects;

/// <summary>A motion that a template puts on one of its things.</summary>
public abstract class AnimationBase : Behaviour
{
    /// <summary>A routine to be run on this component.</summary>
    public abstract IEnumerator Animate();
}

/// <summary>A way of coming into sight. Unless it plays by itself, its owner starts it.</summary>
public abstract class AppearAnimation : AnimationBase
{
    [Wired]
    protected float _duration = 0.7f;

    [Wired]
    protected float _delay = 0.7f;

    [Wired]
    protected bool _autoPlay;

    /// <summary>It plays by itself every time the thing is shown, not only the first time.</summary>
    [Wired]
    protected bool _resetOnDisable;

    private Tween? _tween;

    public sealed override IEnumerator Animate()
    {
        // One that was cut short would leave the thing half way, and that would be taken for its place.
        _tween?.Complete();
        _tween = Appear().After(_delay);
        yield return Pause.For(_tween.Ended);
    }

    /// <summary>Puts the thing out of sight, and answers the motion that brings it back.</summary>
    protected abstract Tween Appear();

    protected override void OnWake()
    {
        if (_autoPlay && !_resetOnDisable)
            this.StartRoutine(Animate());
    }

    protected override void OnEnabled()
    {
        if (_autoPlay && _resetOnDisable)
            this.StartRoutine(Animate());
    }
}
