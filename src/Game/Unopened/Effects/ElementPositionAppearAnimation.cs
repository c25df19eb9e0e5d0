/*
 * Slides an object along one axis to the place it has when the animation starts. The base class
 * calls Appear, adds the delay and first completes an earlier tween, so the position read here is
 * the resting one.
 */
namespace Tovlin.Unopened.Effects;

public enum ElementPositionAppearAnimationDirection
{
    Top = 0,
    Bot = 1,
    Left = 2,
    Right = 3,
}

/// <summary>Moves an object in from outside the screen.</summary>
public sealed class ElementPositionAppearAnimation : AppearAnimation
{
    [Wired]
    private ElementPositionAppearAnimationDirection _direction = ElementPositionAppearAnimationDirection.Top;

    /// <summary>The object that moves; if the template sets none, this one.</summary>
    [Wired]
    private Placement? _rectTransform;

    /// <summary>The distance at which the object starts.</summary>
    [Wired]
    private float _position = 5000;

    /// <summary>
    /// Replaces the 0.7 seconds of the base class.
    /// </summary>
    public ElementPositionAppearAnimation() => _delay = 0;

    protected override Tween Appear()
    {
        _rectTransform ??= Placement;
        // Read before the next statement overwrites it, because the tween must end here.
        var target = _rectTransform.AnchoredPosition;
        // A coordinate is replaced, not shifted: from a target of (20, 30), Left starts at (-5000,
        // 30) and Top at (20, 5000).
        _rectTransform.AnchoredPosition = _direction switch
        {
            ElementPositionAppearAnimationDirection.Top => target with { Y = _position },
            ElementPositionAppearAnimationDirection.Bot => target with { Y = -_position },
            ElementPositionAppearAnimationDirection.Left => target with { X = -_position },
            ElementPositionAppearAnimationDirection.Right => target with { X = _position },
            _ => throw new ArgumentOutOfRangeException(null, _direction, "No such side"),
        };
        return _rectTransform.MoveTo(target, _duration, Ease.OutCubic);
    }
}
