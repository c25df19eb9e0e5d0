namespace Tovlin.Engine.Audio.Synthesis;

/// <summary>Produces the waveform of one note.</summary>
internal abstract class Oscillator
{
    /// <summary>How bright the wave is: 0 is the tone of the softest note, 1 that of a note at full strength.</summary>
    public float Colour { get; set; } = 1;

    /// <summary>Writes the next samples. The pitch, in hertz, may change a little from call to call.</summary>
    public abstract void Fill(Span<float> samples, double pitch);

    /// <param name="strength">How hard the note is struck; 1 is the sound as the instrument defines it.</param>
    public static Oscillator Create(Instrument voice, double pitch, float strength, uint seed) => voice.Wave switch
    {
        Wave.Noise => new NoiseOscillator(seed),
        Wave.String => new StringOscillator(voice, pitch, strength, seed),
        Wave.Bell => new BellOscillator(voice, strength),
        _ => new TableOscillator(voice, pitch),
    };
}

/// <summary>
/// Tables with one period of a wave. A phase is a 32-bit number that overflows after one period: its highest bits are the index of a
/// sample, the rest is the position between that sample and the next.
/// </summary>
internal static class WaveTable
{
    private const int Bits = 11;
    private const int Size = 1 << Bits;
    private const int Between = 32 - Bits;

    public static readonly float[] Sine = Of([1], 1);

    public static float At(float[] table, uint phase)
    {
        var index = phase >> Between;
        var value = table[index];
        return value + (table[index + 1] - value) * ((phase & (1u << Between) - 1) * (1f / (1u << Between)));
    }

    /// <summary>How far the phase moves per sample at the given pitch.</summary>
    public static uint Step(double pitch) => (uint)(pitch / ScoreRenderer.Rate * 4294967296.0);

    /// <summary>How many partials are used at the given pitch. Higher ones are left out, because they would alias to wrong tones.</summary>
    public static int CountOf(float[] partials, double pitch) =>
        Math.Clamp((int)(ScoreRenderer.Rate * 0.42 / pitch), 1, partials.Length);

    /// <param name="partials">The strength of each partial.</param>
    /// <param name="count">How many of the partials are used.</param>
    /// <param name="roundness">How quickly the higher partials get softer, compared with their given strengths.</param>
    public static float[] Of(float[] partials, int count, double roundness = 0)
    {
        var table = new float[Size + 1];
        var sum = 0f;
        for (var n = 0; n < count; n++)
        {
            sum += Math.Abs(partials[n]);
            if (partials[n] == 0)
                continue;
            var strength = partials[n] * (float)Math.Pow(n + 1, -roundness);
            for (var i = 0; i < table.Length; i++)
                table[i] += strength * MathF.Sin(MathF.Tau * (n + 1) * (i % Size) / Size);
        }

        for (var i = 0; i < table.Length; i++)
            table[i] /= MathF.Sqrt(sum);
        return table;
    }
}

internal sealed class TableOscillator(Instrument voice, double pitch) : Oscillator
{
    private readonly Tables tables = voice.TablesFor(pitch);
    private uint phase;

    public override void Fill(Span<float> samples, double pitch)
    {
        var (step, place, table) = (WaveTable.Step(pitch), phase, tables.Full);
        if (Colour != 1)
        {
            var smooth = tables.Soft;
            foreach (ref var sample in samples)
            {
                var round = WaveTable.At(smooth, place);
                sample = round + (WaveTable.At(table, place) - round) * Colour;
                place += step;
            }

            phase = place;
            return;
        }

        foreach (ref var sample in samples)
        {
            sample = WaveTable.At(table, place);
            place += step;
        }

        phase = place;
    }
}

/// <summary>
/// Frequency modulation that fades: a second sine bends the first one less and less. For bells, chimes and electric pianos.
/// </summary>
internal sealed class BellOscillator(Instrument voice, float strength) : Oscillator
{
    /// <summary>Factor per sample that reduces the modulation to a tenth within the instrument's bell time.</summary>
    private readonly float depthFactor = (float)Math.Pow(0.1, 1 / (voice.BellTime * ScoreRenderer.Rate));
    private float depth = voice.BellDepth * strength / MathF.Tau * 4294967296f;
    private uint phase;
    private uint bendPhase;

    public override void Fill(Span<float> samples, double pitch)
    {
        var (step, bendStep) = (WaveTable.Step(pitch), WaveTable.Step(pitch * voice.BellRatio));
        var (sine, place, bendPlace, strength) = (WaveTable.Sine, phase, bendPhase, depth);
        foreach (ref var sample in samples)
        {
            var bent = (long)(strength * WaveTable.At(sine, bendPlace));
            sample = WaveTable.At(sine, place + (uint)bent);
            strength *= depthFactor;
            place += step;
            bendPlace += bendStep;
        }

        (phase, bendPhase, depth) = (place, bendPlace, strength);
    }
}

internal sealed class NoiseOscillator(uint seed) : Oscillator
{
    private Grain noise = new(seed);

    public override void Fill(Span<float> samples, double pitch)
    {
        var chance = noise;
        foreach (ref var sample in samples)
            sample = chance.Next();
        noise = chance;
    }
}

/// <summary>A plucked string: a short burst repeats in a loop as long as one period and loses its high tones first.</summary>
internal sealed class StringOscillator : Oscillator
{
    /// <summary>The share of noise in the pluck.</summary>
    private const float PluckNoise = 0.5f;

    private readonly float[] loop;
    private readonly float loopFactor;
    private readonly float tuning;
    private readonly double pitch;
    private int place;
    private double fraction;
    private float before;
    private float after;
    private float lastOut;
    private float lastIn;
    private float lastTuned;

    public StringOscillator(Instrument voice, double pitch, float strength, uint seed)
    {
        this.pitch = pitch;
        var period = ScoreRenderer.Rate / pitch;

        // Averaging two neighbours delays by half a sample. The tuning filter adds the part of the period that whole samples can't hold.
        var length = (int)(period - 0.5 - 0.3);
        var rest = period - 0.5 - length;
        tuning = (float)((1 - rest) / (1 + rest));
        loopFactor = (float)Math.Pow(0.001, period / (3 * voice.Decay * ScoreRenderer.Rate));
        loop = new float[length];
        Pluck(seed, 0.8f * strength);
    }

    public override void Fill(Span<float> samples, double pitch)
    {
        if (pitch == this.pitch)
        {
            foreach (ref var sample in samples)
                sample = Next();
            return;
        }

        // A bent string is the same loop, read faster or slower.
        foreach (ref var sample in samples)
        {
            for (fraction += pitch / this.pitch; fraction >= 1; fraction--)
                (before, after) = (after, Next());
            sample = before + (after - before) * (float)fraction;
        }
    }

    private float Next()
    {
        var value = loop[place];
        var smooth = loopFactor * 0.5f * (value + lastOut);
        lastOut = value;
        var tuned = tuning * (smooth - lastTuned) + lastIn;
        (lastIn, lastTuned) = (smooth, tuned);
        loop[place] = tuned;
        place = place + 1 < loop.Length ? place + 1 : 0;
        return value;
    }

    /// <summary>
    /// Fills the loop with a soft pluck, as by a finger near the end of the string: a smoothed bump with some noise. The noise makes each
    /// note a little different; noise alone would make each note sound like another string.
    /// </summary>
    private void Pluck(uint seed, float hardness)
    {
        var noise = new Grain(seed);
        var (smooth, smoother, sum) = (0f, 0f, 0f);
        for (var i = 0; i < 2 * loop.Length; i++)
        {
            var place = i % loop.Length;
            var bump = place < loop.Length / 8 ? 1f : 0;
            smooth += hardness * (bump + PluckNoise * noise.Next() - smooth);
            smoother += hardness * (smooth - smoother);
            loop[place] = smoother;
        }

        var mean = loop.Average();
        foreach (ref var value in loop.AsSpan())
        {
            value -= mean;
            sum += value * value;
        }

        var scale = 0.35f / MathF.Sqrt(sum / loop.Length + 1e-9f);
        foreach (ref var value in loop.AsSpan())
            value *= scale;
    }
}

/// <summary>A noise generator that gives the same values in every run.</summary>
internal struct Grain(uint seed)
{
    private uint state = seed * 2654435761 + 0x9E3779B9;

    /// <summary>The next value, from -1 to 1.</summary>
    public float Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return (int)state / 2147483648f;
    }
}
