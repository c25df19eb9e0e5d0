namespace Tovlin.Engine.Audio.Synthesis;

/// <summary>One note, its times in seconds.</summary>
internal readonly record struct Note(Instrument Instrument, double Start, double Held, double Pitch, float Strength)
{
    /// <summary>The pitch of the note before, if this one is tied to it; 0 if this note is played separately.</summary>
    public double From { get; init; }

    /// <summary>Whether the next note is tied to this one.</summary>
    public bool IsTied { get; init; }

    /// <summary>Seconds after which the player damps the ringing note; 0 lets it ring out.</summary>
    public double Until { get; init; }

    /// <summary>Seconds until the note has faded.</summary>
    public double Length => Instrument switch
    {
        { Sustain: > 0 } => Held + Instrument.Release,
        { IsStruck: true } => Instrument.Attack + Instrument.DecayOf(Pitch) * Envelope.Ringing,
        _ => Instrument.Attack + Instrument.Decay,
    };
}

/// <summary>A sound as it is written: its notes, their instruments, and the echo and room around them.</summary>
internal sealed class Score
{
    public List<Note> Notes { get; } = [];

    /// <summary>Length in seconds.</summary>
    public double Length { get; set; }

    /// <summary>Whether the end connects to the start, so that notes still ring across it.</summary>
    public bool IsLoop { get; set; }

    public float Volume { get; set; } = 1;

    public double EchoTime { get; set; }

    public float EchoFeedback { get; set; }

    /// <summary>Seconds until the reverberation has faded; 0 is no reverberation.</summary>
    public double RoomTime { get; set; }

    /// <summary>The room absorbs frequencies above this one, in hertz.</summary>
    public double RoomTone { get; set; } = 3500;

    /// <summary>Seconds of silence at the end.</summary>
    public double Pause { get; set; }

    /// <summary>The most semitones by which the pitch of a repeated sound varies at random.</summary>
    public float Vary { get; set; }

    /// <summary>
    /// Semitones added to the second, third ... play when the sound repeats quickly; after the last value the row starts again.
    /// </summary>
    public float[] Climb { get; set; } = [];

    /// <summary>Parts, in seconds, one of which may be left out at random, so that the music varies.</summary>
    public List<(double Start, double End)> Optional { get; } = [];

    /// <summary>Seconds that echo and reverberation last after the final note.</summary>
    public double Tail => Math.Max(RoomTime, EchoTime > 0 ? EchoTime * Math.Log(0.003) / Math.Log(EchoFeedback) : 0);
}
