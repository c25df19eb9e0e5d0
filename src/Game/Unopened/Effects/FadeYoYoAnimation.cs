namespace Tovlin.Unopened.Effects;

/// <summary>Fades a group out and in again, endlessly.</summary>
public sealed class FadeYoYoAnimation : YoYoAnimation
{
    /// <summary>The group that fades; if the template sets none, that of this object.</summary>
    [Wired]
    private Group? _canvas;

    /// <summary>The lowest opacity.</summary>
    [Wired]
    private float _value = 0.6f;

    private Group Canvas => _canvas ??= Object.GetOrAdd<Group>();

    protected override Tween GoThere() => Canvas.FadeTo(_value, _duration, Ease.Linear);

    protected override void Reset() => Canvas.Alpha = 1;
}
