using System.Collections;

namespace Tovlin.Unopened.Effects;

/// <summary>The base of animations that a template adds to an object.</summary>
public abstract class AnimationBase : Behaviour
{
    /// <summary>Plays the animation. The routine must run on this component.</summary>
    public abstract IEnumerator Animate();
}

/// <summary>The base of animations that make an object appear. If <see cref="_autoPlay"/> is off, the caller starts them.</summary>
public abstract class AppearAnimation : AnimationBase
{
    [Wired]
    protected float _duration = 0.7f;

    [Wired]
    protected float _delay = 0.7f;

    [Wired]
    protected bool _autoPlay;

    /// <summary>Whether the animation plays each time the object is shown, and not only the first time.</summary>
    [Wired]
    protected bool _resetOnDisable;

    private Tween? _tween;

    public sealed override IEnumerator Animate()
    {
        // Finishes the last animation first. Otherwise the object's present position would be taken for its normal one.
        _tween?.Complete();
        _tween = Appear().After(_delay);
        yield return Pause.For(_tween.Ended);
    }

    /// <summary>Hides the object, and returns the animation that makes it appear.</summary>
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
