namespace Tovlin.Effects;

/// <summary>Lets a group grow pale and come back without end.</summary>
public sealed class FadeYoYoAnimation : Behaviour
{
    /// <summary>The group of its own object when there is no other.</summary>
    [Wired]
    private Group? _canvas;

    [Wired]
    private float _duration = 0.5f;

    /// <summary>The opacity at the far end.</summary>
    [Wired]
    private float _value = 0.6f;

    /// <summary>Begins by itself whenever the thing is seen.</summary>
    [Wired]
    private bool _animateOnStart = true;

    private Tween? _tween;

    private Group Canvas => _canvas ??= Object.GetOrAdd<Group>();

    /// <summary>Begins anew when it runs already.</summary>
    public void Animate()
    {
        Stop();
        _tween = Canvas.FadeTo(_value, _duration, Ease.Linear).ThereAndBack(Tween.Endless);
    }

    public void Stop()
    {
        _tween?.Kill();
        Canvas.Alpha = 1;
    }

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
