namespace Tovlin.Unopened.Effects;

public sealed class ElementFadeInAnimation : AppearAnimation
{
    /// <summary>The group that fades in; if the template sets none, that of this object.</summary>
    [Wired]
    private Group? _canvasGroup;

    [Wired]
    private float _targetValue = 1;

    public ElementFadeInAnimation() => _autoPlay = true;

    protected override Tween Appear()
    {
        _canvasGroup ??= Object.GetOrAdd<Group>();
        _canvasGroup.Alpha = 0;
        return _canvasGroup.FadeTo(_targetValue, _duration, Ease.Linear);
    }
}
