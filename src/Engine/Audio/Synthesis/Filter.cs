/*
 * Tune turns a cutoff into coefficients, and Split then runs each sample through them, with two
 * state values carried from one sample to the next. Low, Band and High each advance that state, so
 * a sample should go through just one of them.
 */
namespace Tovlin.Engine.Audio.Synthesis;

/// <summary>A filter that splits a sound at a frequency. It stays stable while that frequency changes.</summary>
internal struct Filter
{
    private float a1;
    private float a2;
    private float a3;
    private float damping;
    private float first;
    private float second;

    public void Tune(double cutoff, double resonance = 0)
    {
        // The clamp keeps the tangent's argument at 0.45 pi or less, short of half of pi, where it
        // would jump to infinity.
        var g = (float)Math.Tan(Math.PI * Math.Clamp(cutoff, 10, ScoreRenderer.Rate * 0.45) / ScoreRenderer.Rate);
        damping = (float)(1.414 - 1.3 * Math.Clamp(resonance, 0, 1));
        a1 = 1 / (1 + g * (g + damping));
        a2 = g * a1;
        a3 = g * a2;
    }

    /// <summary>
    /// Copies the coefficients but not the running state, so each filter keeps its own signal
    /// history.
    /// </summary>
    public void TuneLike(in Filter other) => (a1, a2, a3, damping) = (other.a1, other.a2, other.a3, other.damping);

    public float Low(float input) => Split(input).Low;

    /// <summary>The part of the sound near the filter's frequency.</summary>
    public float Band(float input) => damping * Split(input).Band;

    public float High(float input)
    {
        var (low, band) = Split(input);
        return input - damping * band - low;
    }

    private (float Low, float Band) Split(float input)
    {
        var difference = input - second;
        var band = a1 * first + a2 * difference;
        var low = second + a2 * first + a3 * difference;
        first = 2 * band - first;
        second = 2 * low - second;
        return (low, band);
    }
}
