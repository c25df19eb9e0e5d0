namespace Tovlin.Unopened.Effects;

/// <summary>Shrinks a button when it is pressed, and enlarges it again even if it is still held.</summary>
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
