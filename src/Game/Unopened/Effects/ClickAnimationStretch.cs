namespace Tovlin.Unopened.Effects;

/// <summary>Squeezes a button at every press, and lets it swell again whether it is still held or not.</summary>
public sealed class ClickAnimationStretch : Behaviour, IPointerDown
{
    [Wired]
    private Button _button = null!;

    [Wired]
    private float _targetScale = 0.8f;

    [Wired]
    private float _durationDown = 0.125f;

    [Wired]
    private float _durationUp = 0.125f;

    private Tween? _tween;

    public void OnPointerDown(PointerEvent e)
    {
        if (!_button.Interactable)
            return;
        _tween?.Kill();
        _tween = new Sequence().Append(Placement.ScaleTo(_targetScale, _durationDown)).Append(Placement.ScaleTo(1, _durationUp));
    }
}
