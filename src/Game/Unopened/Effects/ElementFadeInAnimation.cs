namespace Tovlin.Unopened.Effects;

public sealed class ElementFadeInAnimation : AppearAnimation
{
    /// <summary>What fades; the thing itself when the template names nothing.</summary>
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
