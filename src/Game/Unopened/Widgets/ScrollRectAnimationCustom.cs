/*
 * Follows a moving target by replacing the stored offset of the base scroller with a function;
 * until SetOffsetFunction supplies one, the target is the current offset.
 */
namespace Tovlin.Unopened.Widgets;

/// <summary>Scrolls to a target that can move. Its position is requested once per frame.</summary>
public sealed class ScrollRectAnimationCustom : ScrollRectangleAnimation
{
    private readonly Gate.Frame _frameGate = new();
    private float _targetOffsetThisFrame;
    private Func<float>? _targetOffset;

    protected override float TargetOffsetInternal
    {
        // Later reads in the same frame get the stored value, so they agree on one target.
        get => _frameGate.TryEnter() ? _targetOffsetThisFrame = _targetOffset?.Invoke() ?? Offset : _targetOffsetThisFrame;
        set => Log.Error(TwGeneral.F("In {0} set offset via {1}", nameof(ScrollRectAnimationCustom), nameof(SetOffsetFunction)), Object);
    }

    public void SetOffsetFunction(Func<float> targetOffset)
    {
        _targetOffset = targetOffset;
        Animating = true;
    }
}
