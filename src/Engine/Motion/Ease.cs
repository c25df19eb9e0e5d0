namespace Tovlin.Engine.Motion;

/// <summary>How the speed of a motion changes: it is slow at the start (in), at the end (out) or at both.</summary>
public enum Ease
{
    /// <summary>The ease of motions that name none: <see cref="OutQuad"/>.</summary>
    Default = 0,
    Linear = 1,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InQuint,
    OutQuint,
    InOutQuint,
    InExpo,
    OutExpo,
    InOutExpo,
    InCirc,
    OutCirc,
    InOutCirc,
    InElastic,
    OutElastic,
    InOutElastic,
    InBack,
    OutBack,
    InOutBack,
    InBounce,
    OutBounce,
    InOutBounce,

    /// <summary>Covers nearly all of the way in the middle third of the time.</summary>
    Flash,
    InFlash,
    OutFlash,
    InOutFlash,
}

public static class EaseExtensions
{
    private const float Overshoot = 1.70158f;
    private const float Period = 0.3f;

    /// <summary>
    /// Converts a share of the time into the share of the way covered by then. Begins at exactly 0 and ends at exactly 1.
    /// </summary>
    /// <param name="amount">The overshoot of the back eases or the period of the elastic ones; 0 takes the default.</param>
    public static float At(this Ease ease, float time, float amount = 0)
    {
        if (time <= 0)
            return 0;
        if (time >= 1)
            return 1;
        return ease switch
        {
            Ease.Linear => time,
            Ease.Default => Out(Ease.InQuad, time, amount),
            Ease.Flash or Ease.InOutFlash => Both(Ease.InQuart, time, amount),
            Ease.InFlash => In(Ease.InQuart, time, amount),
            Ease.OutFlash => Out(Ease.InQuart, time, amount),

            // The other members of the enum come in groups of three: in, out, both.
            _ => (((int)ease - 2) % 3) switch
            {
                0 => In(ease, time, amount),
                1 => Out(ease - 1, time, amount),
                _ => Both(ease - 2, time, amount),
            },
        };
    }

    private static float Out(Ease inKind, float t, float amount) => 1 - In(inKind, 1 - t, amount);

    private static float Both(Ease inKind, float t, float amount) =>
        t < 0.5f ? In(inKind, 2 * t, amount) / 2 : 1 - In(inKind, 2 - 2 * t, amount) / 2;

    private static float In(Ease kind, float t, float amount) => kind switch
    {
        Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.InQuad => t * t,
        Ease.InCubic => t * t * t,
        Ease.InQuart or Ease.InFlash => t * t * t * t,
        Ease.InQuint => t * t * t * t * t,
        Ease.InExpo => MathF.Pow(2, 10 * (t - 1)),
        Ease.InCirc => 1 - MathF.Sqrt(1 - t * t),
        Ease.InElastic => InElastic(t, amount > 0 ? amount : Period),
        Ease.InBack => InBack(t, amount > 0 ? amount : Overshoot),
        Ease.InBounce => 1 - Bounce(1 - t),
        _ => t,
    };

    private static float InBack(float t, float s) => t * t * ((s + 1) * t - s);

    private static float InElastic(float t, float period) =>
        -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((1 - t - period / 4) * 2 * MathF.PI / period);

    private static float Bounce(float t)
    {
        const float Steep = 7.5625f;
        const float Part = 1 / 2.75f;
        return t switch
        {
            < Part => Steep * t * t,
            < 2 * Part => Steep * (t - 1.5f * Part) * (t - 1.5f * Part) + 0.75f,
            < 2.5f * Part => Steep * (t - 2.25f * Part) * (t - 2.25f * Part) + 0.9375f,
            _ => Steep * (t - 2.625f * Part) * (t - 2.625f * Part) + 0.984375f,
        };
    }
}
