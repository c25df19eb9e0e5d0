namespace Tovlin.Unopened.Effects;

/// <summary>Lets a group grow pale and come back without end.</summary>
public sealed class FadeYoYoAnimation : YoYoAnimation
{
    /// <summary>The group of its own object when there is no other.</summary>
    [Wired]
    private Group? _canvas;

    /// <summary>The opacity at the far end.</summary>
    [Wired]
    private float _value = 0.6f;

    private Group Canvas => _canvas ??= Object.GetOrAdd<Group>();

    protected override Tween GoThere() => Canvas.FadeTo(_value, _duration, Ease.Linear);

    protected override void Reset() => Canvas.Alpha = 1;
}
