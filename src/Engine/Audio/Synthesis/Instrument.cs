namespace Tovlin.Engine.Audio.Synthesis;

internal enum Wave
{
    /// <summary>Sine, triangle, saw, square or a list of partials.</summary>
    Table,
    Noise,
    String,
    Bell,
}

/// <summary>How one voice of a score sounds. Times are seconds, heights are hertz unless something else is said.</summary>
internal sealed class Instrument
{
    /// <summary>One turn of the wave for each number of partials. Made once: a piece has thousands of notes.</summary>
    private float[]?[] tables = new float[2][];

    public Wave Wave { get; set; }

    /// <summary>Strength of each partial, the first one being the note itself.</summary>
    public float[] Partials
    {
        get;
        set => (field, tables) = (value, new float[value.Length + 1][]);
    }
        = [1];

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

    /// <summary>The note that "x" stands for.</summary>
    public double Pitch { get; set; } = 261.63;

    public float[] TableFor(double pitch)
    {
        var count = WaveTable.CountOf(Partials, pitch);
        return tables[count] ??= WaveTable.Of(Partials, count);
    }

    /// <summary>How long a note sounds that is held for so many seconds.</summary>
    public double LengthOf(double held) => Sustain > 0 ? held + Release : Attack + Decay;
}
