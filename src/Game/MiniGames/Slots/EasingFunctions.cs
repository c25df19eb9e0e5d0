/*
 * Computes the curves that shape how a reel speeds up, slows down and grows. The sine, power,
 * circle and bounce curves go to the engine's Ease.At; the exponential, elastic and Back curves
 * are worked out here. Each of these families has one base formula, its twin is the mirror 1 - f(1
 * - t), and the InOut form joins two halves at t = 0.5. EaseByType picks a curve by its kind.
 */
namespace Tovlin.MiniGames.Slots;

/// <summary>The easing curves of the reels. Each turns a share of the time into a share of the way.</summary>
public static class EasingFunctions
{
    /// <summary>
    /// EaseByType passes a single overshoot, so the second half of its InOutBack curve takes this
    /// value, whatever the caller gives for the first half.
    /// </summary>
    private const float Overshoot = 1.70158f;

    public static float Linear(float t) => t;

    public static float InSine(float t) => Ease.InSine.At(t);

    public static float OutSine(float t) => Ease.OutSine.At(t);

    public static float InOutSine(float t) => Ease.InOutSine.At(t);

    public static float InQuad(float t) => Ease.InQuad.At(t);

    public static float OutQuad(float t) => Ease.OutQuad.At(t);

    public static float InOutQuad(float t) => Ease.InOutQuad.At(t);

    public static float InCubic(float t) => Ease.InCubic.At(t);

    public static float OutCubic(float t) => Ease.OutCubic.At(t);

    public static float InOutCubic(float t) => Ease.InOutCubic.At(t);

    public static float InQuart(float t) => Ease.InQuart.At(t);

    public static float OutQuart(float t) => Ease.OutQuart.At(t);

    public static float InOutQuart(float t) => Ease.InOutQuart.At(t);

    public static float InQuint(float t) => Ease.InQuint.At(t);

    public static float OutQuint(float t) => Ease.OutQuint.At(t);

    public static float InOutQuint(float t) => Ease.InOutQuint.At(t);

    public static float InCirc(float t) => Ease.InCirc.At(t);

    public static float OutCirc(float t) => Ease.OutCirc.At(t);

    public static float InOutCirc(float t) => Ease.InOutCirc.At(t);

    public static float InBounce(float t) => Ease.InBounce.At(t);

    public static float OutBounce(float t) => Ease.OutBounce.At(t);

    public static float InOutBounce(float t) => Ease.InOutBounce.At(t);

    // Unlike the curves of the engine, these don't begin and end exactly at 0 and 1.
    public static float InExpo(float t) => MathF.Pow(2, 10 * (t - 1));

    public static float OutExpo(float t) => 1 - InExpo(1 - t);

    public static float InOutExpo(float t) => t < 0.5f ? InExpo(2 * t) / 2 : 1 - InExpo(2 - 2 * t) / 2;

    public static float InElastic(float t, float period) => 1 - OutElastic(1 - t, period);

    /// <summary>
    /// Shifting by a quarter of the period makes the sine -1 at t = 0, so the curve starts at 0.
    /// With a period of 0.3, t = 1 gives 1 + 0.5 / 1024, about 1.0005. The period is a divisor and
    /// mustn't be 0.
    /// </summary>
    public static float OutElastic(float t, float period) => MathF.Pow(2, -10 * t) * MathF.Sin((t - period / 4) * MathF.Tau / period) + 1;

    public static float InOutElastic(float t, float period) =>
        t < 0.5f ? InElastic(2 * t, period) / 2 : 1 - InElastic(2 - 2 * t, period) / 2;

    /// <summary>
    /// With a positive overshoot the curve runs backwards first and stays below 0 until t =
    /// overshoot / (overshoot + 1). For 1.70158 that is about 0.63, and t = 0.5 gives about -0.088.
    /// </summary>
    public static float InBack(float t, float overshoot) => t * t * ((overshoot + 1) * t - overshoot);

    public static float OutBack(float t, float overshoot) => 1 - InBack(1 - t, overshoot);

    public static float InOutBack(float t, float first, float second = Overshoot) =>
        t < 0.5f ? InBack(2 * t, first) / 2 : 1 - InBack(2 - 2 * t, second) / 2;

    /// <summary>
    /// Applies the curve of this kind. The last parameter is the period of an elastic curve, or the overshoot of a Back curve.
    /// </summary>
    public static float EaseByType(Ease kind, float t, float c) => kind switch
    {
        Ease.InExpo => InExpo(t),
        Ease.OutExpo => OutExpo(t),
        Ease.InOutExpo => InOutExpo(t),
        Ease.InElastic => InElastic(t, c),
        Ease.OutElastic => OutElastic(t, c),
        Ease.InOutElastic => InOutElastic(t, c),
        Ease.InBack => InBack(t, c),
        Ease.OutBack => OutBack(t, c),
        Ease.InOutBack => InOutBack(t, c),
        >= Ease.InSine and <= Ease.InOutBounce => kind.At(t),
        _ => t,
    };
}
