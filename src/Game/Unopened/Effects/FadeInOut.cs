using System.Collections;

namespace Tovlin.Unopened.Effects;

public enum FadeType
{
    FadeIn = 0,
    FadeOut = 1,
}

/// <summary>Fades an object in or out when the animation is started. The routine ends at once, before the fade does.</summary>
public sealed class FadeInOut : AnimationBase
{
    /// <summary>The group that fades; if the template sets none, that of this object.</summary>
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
