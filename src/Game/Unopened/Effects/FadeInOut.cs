using System.Collections;

namespace Tovlin.Unopened.Effects;

public enum FadeType
{
    FadeIn = 0,
    FadeOut = 1,
}

/// <summary>Fades when it is told to. Its routine doesn't wait for the end of that.</summary>
public sealed class FadeInOut : AnimationBase
{
    /// <summary>What fades; the thing itself when the template names nothing.</summary>
    [Wired]
    private Group? _canvas;

    [Wired]
    private float _duration = 0.5f;

    [Wired]
    private FadeType _fadeType = FadeType.FadeIn;

    public override IEnumerator Animate()
    {
        _canvas ??= Object.GetOrAdd<Group>();
        _canvas.Alpha = _fadeType == FadeType.FadeIn ? 0 : 1;
        if (Enum.IsDefined(_fadeType))
            _canvas.FadeTo(1 - _canvas.Alpha, _duration);
        yield break;
    }
}
