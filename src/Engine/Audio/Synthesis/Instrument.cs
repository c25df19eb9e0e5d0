using System.Collections.Concurrent;

namespace Tovlin.Engine.Audio.Synthesis;

internal enum Wave
{
    /// <summary>Sine, triangle, saw, square or a list of partials.</summary>
    Table,
    Noise,
    String,
    Bell,
}

/// <summary>One turn of a wave at full strength, and one of the softest note.</summary>
internal sealed record Tables(float[] Full, float[] Soft);

/// <summary>How one voice of a score sounds. Times are seconds, heights are hertz unless something else is said.</summary>
internal sealed class Instrument
{
    /// <summary>
    /// One turn of the wave for each number of partials, or with a body for each semitone. Made once: a piece has thousands of notes.
    /// </summary>
    private readonly ConcurrentDictionary<int, Tables> tables = [];

    /// <summary>Hertz; there a voice is as it is written.</summary>
    private const double Middle = 350;

    /// <summary>How much faster the partials of the softest note fall.</summary>
    private const double Roundness = 1.5;

    /// <summary>Octaves around one of the body's own heights in which it sounds along, and how much of the rest is left.</summary>
    private const double BodyWidth = 0.35;
    private const double BodyFloor = 0.45;

    public Wave Wave { get; set; }

    /// <summary>Strength of each partial, the first one being the note itself.</summary>
    public float[] Partials { get; set; } = [1];

    /// <summary>
    /// Heights of its wood or its pipe. They stay where they are while the notes move through them, so that each note has its own colour.
    /// </summary>
    public float[] Body { get; set; } = [];

    public float Attack { get; set; } = 0.003f;

    /// <summary>
    /// Time to fall by 60 decibels towards the sustained level. Without one a note rings out, however short it is written.
    /// </summary>
    public float Decay { get; set; } = 0.3f;

    public float Sustain { get; set; }

    public float Release { get; set; } = 0.1f;

    /// <summary>Everything above is softened; 0 is off.</summary>
    public float LowPass { get; set; }

    /// <summary>The low pass starts that much higher and comes down within <see cref="SweepTime"/>.</summary>
    public float Sweep { get; set; }

    public float SweepTime { get; set; } = 0.1f;

    /// <summary>Everything below is softened; 0 is off.</summary>
    public float HighPass { get; set; }

    /// <summary>From 0 to 1: how much the low pass whistles at its edge.</summary>
    public float Resonance { get; set; }

    /// <summary>A second copy, that many hundredths of a semitone higher, makes the sound wide.</summary>
    public float Detune { get; set; }

    /// <summary>Semitones above the note where it begins, and the time until it has arrived.</summary>
    public float Slide { get; set; }

    public float SlideTime { get; set; } = 0.05f;

    public float VibratoRate { get; set; }

    /// <summary>Semitones.</summary>
    public float VibratoDepth { get; set; }

    /// <summary>A bell's second tone as a multiple of the first, how strongly it colours, and how fast the colour goes.</summary>
    public float BellRatio { get; set; } = 3.5f;

    public float BellDepth { get; set; } = 1.5f;

    public float BellTime { get; set; } = 0.3f;

    public float Volume { get; set; } = 1;

    /// <summary>From -1, left, to 1, right.</summary>
    public float Pan { get; set; }

    public float EchoSend { get; set; }

    public float RoomSend { get; set; }

    /// <summary>Notes come up to that many seconds late and a little softer or louder, as from a hand.</summary>
    public float Loose { get; set; }

    /// <summary>The noise of hammer, finger, bow or breath, and its height. A held note keeps a little of it.</summary>
    public float Touch { get; set; }

    public float TouchHeight { get; set; } = 3000;

    /// <summary>The share by which a long note grows and recedes, its colour with it.</summary>
    public float Swell { get; set; }

    /// <summary>Seconds from one note to the next on the same bow or breath, which lasts a bar; 0 is a new one for each.</summary>
    public float Legato { get; set; }

    /// <summary>Seconds in which a ringing note goes once the same hand strikes one that would rub; 0 lets them ring together.</summary>
    public float Damp { get; set; }

    /// <summary>The note that "x" stands for.</summary>
    public double Pitch { get; set; } = 261.63;

    /// <summary>Somebody's hand or breath can be heard in it.</summary>
    public bool IsPlayed => Touch > 0 || Swell > 0;

    public bool IsStruck => Touch > 0 && Sustain == 0;

    /// <summary>Bowed or blown: whoever holds the note does something with it.</summary>
    public bool IsHeldByHand => Swell > 0 && Sustain > 0;

    public Tables TablesFor(double pitch)
    {
        var count = WaveTable.CountOf(Partials, pitch);
        return Body.Length == 0
            ? tables.GetOrAdd(count, _ => TablesOf(Partials, count))
            : tables.GetOrAdd((int)Math.Round(12 * Math.Log2(pitch)), _ => TablesOf(InBody(pitch), count));
    }

    private static Tables TablesOf(float[] partials, int count) =>
        new(WaveTable.Of(partials, count), WaveTable.Of(partials, count, Roundness));

    /// <summary>The partials as the body colours them, together as strong as without it.</summary>
    private float[] InBody(double pitch)
    {
        float[] coloured = [.. Partials.Select((strength, i) => strength * (float)Answer(pitch * (i + 1)))];
        var scale = MathF.Sqrt(Partials.Sum(static p => p * p) / coloured.Sum(static p => p * p));
        return [.. coloured.Select(p => p * scale)];
    }

    private double Answer(double height) =>
        BodyFloor + Body.Max(own => Math.Exp(-Math.Pow(Math.Log2(height / own) / BodyWidth, 2)));

    /// <summary>What is low speaks late and rings long.</summary>
    public static float Stretch(double pitch) => (float)Math.Pow(Middle / pitch, 0.3);

    public float DecayOf(double pitch) => IsStruck ? Decay * Stretch(pitch) : Decay;
}
