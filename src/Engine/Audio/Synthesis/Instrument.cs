using System.Collections.Concurrent;

namespace Tovlin.Engine.Audio.Synthesis;

internal enum Wave
{
    /// <summary>A sine, triangle, saw or square wave, or a list of partials.</summary>
    Table,
    Noise,
    String,
    Bell,
}

/// <summary>One period of a wave, for a note at full strength and for the softest note.</summary>
internal sealed record Tables(float[] Full, float[] Soft);

/// <summary>The settings of one voice of a score. Times are seconds and pitches are hertz unless something else is said.</summary>
internal sealed class Instrument
{
    /// <summary>
    /// Wave tables by the number of partials or, with a body, by semitone. They are kept, because a piece has thousands of notes.
    /// </summary>
    private readonly ConcurrentDictionary<int, Tables> tables = [];

    /// <summary>The pitch, in hertz, at which attack and decay are exactly as written.</summary>
    private const double NeutralPitch = 350;

    /// <summary>How much faster the higher partials get softer in the softest note.</summary>
    private const double SoftRoundness = 1.5;

    /// <summary>How many octaves around a resonance of the body are amplified, and the strength of all other frequencies.</summary>
    private const double BodyWidth = 0.35;
    private const double BodyFloor = 0.45;

    public Wave Wave { get; set; }

    /// <summary>The strength of each partial; the first one is the note itself.</summary>
    public float[] Partials { get; set; } = [1];

    /// <summary>
    /// The resonant frequencies of the instrument's body. They don't move with the note, so each note has its own tone colour.
    /// </summary>
    public float[] Body { get; set; } = [];

    public float Attack { get; set; } = 0.003f;

    /// <summary>
    /// Time to fall by 60 decibels towards the sustained level. If that is 0, the note rings out, however short it is written.
    /// </summary>
    public float Decay { get; set; } = 0.3f;

    public float Sustain { get; set; }

    public float Release { get; set; } = 0.1f;

    /// <summary>Frequencies above are softened; 0 is off.</summary>
    public float LowPass { get; set; }

    /// <summary>How much higher the low pass starts; it comes down within <see cref="SweepTime"/>.</summary>
    public float Sweep { get; set; }

    public float SweepTime { get; set; } = 0.1f;

    /// <summary>Frequencies below are softened; 0 is off.</summary>
    public float HighPass { get; set; }

    /// <summary>How much the low pass emphasises its own frequency, from 0 to 1.</summary>
    public float Resonance { get; set; }

    /// <summary>
    /// The pitch distance of a second copy of the note, in hundredths of a semitone. It makes the sound wider; 0 is no copy.
    /// </summary>
    public float Detune { get; set; }

    /// <summary>How many semitones above its pitch a note begins, and how long it takes to arrive.</summary>
    public float Slide { get; set; }

    public float SlideTime { get; set; } = 0.05f;

    public float VibratoRate { get; set; }

    /// <summary>The strength of the vibrato, in semitones.</summary>
    public float VibratoDepth { get; set; }

    /// <summary>
    /// The frequency of a bell's modulation as a multiple of the note, its depth, and the time in which it fades to a tenth.
    /// </summary>
    public float BellRatio { get; set; } = 3.5f;

    public float BellDepth { get; set; } = 1.5f;

    public float BellTime { get; set; } = 0.3f;

    public float Volume { get; set; } = 1;

    /// <summary>From -1 (left) to 1 (right).</summary>
    public float Pan { get; set; }

    public float EchoSend { get; set; }

    public float RoomSend { get; set; }

    /// <summary>The most seconds by which notes start late. They also vary a little in volume, as if played by a person.</summary>
    public float Loose { get; set; }

    /// <summary>The volume of the noise of hammer, finger, bow or breath, and its frequency. A held note keeps a little of it.</summary>
    public float Touch { get; set; }

    public float TouchHeight { get; set; } = 3000;

    /// <summary>The share by which a long note gets louder and brighter towards its middle.</summary>
    public float Swell { get; set; }

    /// <summary>
    /// Seconds of transition between two notes in one breath or bow stroke, which lasts a bar; 0 plays each note separately.
    /// </summary>
    public float Legato { get; set; }

    /// <summary>Seconds in which a ringing note fades when the next note would clash with it; 0 lets both ring.</summary>
    public float Damp { get; set; }

    /// <summary>The pitch that "x" stands for in a score.</summary>
    public double Pitch { get; set; } = 261.63;

    /// <summary>Whether the sound includes the touch or breath of a musician; see <see cref="Hand"/>.</summary>
    public bool IsPlayed => Touch > 0 || Swell > 0;

    public bool IsStruck => Touch > 0 && Sustain == 0;

    /// <summary>Whether the instrument is bowed or blown, so that the musician shapes a note while it lasts.</summary>
    public bool IsHeldByHand => Swell > 0 && Sustain > 0;

    public Tables TablesFor(double pitch)
    {
        var count = WaveTable.CountOf(Partials, pitch);
        return Body.Length == 0
            ? tables.GetOrAdd(count, _ => TablesOf(Partials, count))
            : tables.GetOrAdd((int)Math.Round(12 * Math.Log2(pitch)), _ => TablesOf(InBody(pitch), count));
    }

    private static Tables TablesOf(float[] partials, int count) =>
        new(WaveTable.Of(partials, count), WaveTable.Of(partials, count, SoftRoundness));

    /// <summary>The partials as the body amplifies them, scaled to the same total strength.</summary>
    private float[] InBody(double pitch)
    {
        float[] coloured = [.. Partials.Select((strength, i) => strength * (float)Resonate(pitch * (i + 1)))];
        var scale = MathF.Sqrt(Partials.Sum(static p => p * p) / coloured.Sum(static p => p * p));
        return [.. coloured.Select(p => p * scale)];
    }

    private double Resonate(double height) =>
        BodyFloor + Body.Max(own => Math.Exp(-Math.Pow(Math.Log2(height / own) / BodyWidth, 2)));

    /// <summary>Factor for times at the given pitch: low notes start later and ring longer.</summary>
    public static float Stretch(double pitch) => (float)Math.Pow(NeutralPitch / pitch, 0.3);

    public float DecayOf(double pitch) => IsStruck ? Decay * Stretch(pitch) : Decay;
}
