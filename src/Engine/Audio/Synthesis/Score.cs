namespace Tovlin.Engine.Audio.Synthesis;

/// <summary>One note, its times in seconds.</summary>
internal readonly record struct Note(Instrument Instrument, double Start, double Held, double Pitch, float Strength)
{
    /// <summary>The height that the same breath or stroke comes from; 0 when the note has one of its own.</summary>
    public double From { get; init; }

    /// <summary>The same breath or stroke goes on to the next note.</summary>
    public bool IsTied { get; init; }

    /// <summary>Seconds until its player ends what rings; 0 is never.</summary>
    public double Until { get; init; }

    /// <summary>Seconds until it can't be heard any more.</summary>
    public double Length => Instrument switch
    {
        { Sustain: > 0 } => Held + Instrument.Release,
        { IsStruck: true } => Instrument.Attack + Instrument.DecayOf(Pitch) * Envelope.Ringing,
        _ => Instrument.Attack + Instrument.Decay,
    };
}

/// <summary>A sound as it is written: notes, what plays them, and the room that they sound in.</summary>
internal sealed class Score
{
    public List<Note> Notes { get; } = [];

    /// <summary>Seconds.</summary>
    public double Length { get; set; }

    /// <summary>The end flows into the start: what still rings there is heard here.</summary>
    public bool IsLoop { get; set; }

    public float Volume { get; set; } = 1;

    public double EchoTime { get; set; }

    public float EchoFeedback { get; set; }

    /// <summary>Seconds until the room is silent again; 0 is no room.</summary>
    public double RoomTime { get; set; }

    /// <summary>Heights that the walls swallow, in hertz.</summary>
    public double RoomTone { get; set; } = 3500;

    /// <summary>Seconds of silence after everything, in which ears can rest.</summary>
    public double Pause { get; set; }

    /// <summary>Semitones by which a repeat may be higher or lower, as of a hand that never taps twice alike.</summary>
    public float Vary { get; set; }

    /// <summary>Semitones of the second, third ... time, when they follow each other quickly, and round again.</summary>
    public float[] Climb { get; set; } = [];

    /// <summary>Parts that the players may leave out, from one second to another: no evening hears a piece quite alike.</summary>
    public List<(double Start, double End)> Optional { get; } = [];

    /// <summary>Seconds that echo and room go on after the last note.</summary>
    public double Tail => Math.Max(RoomTime, EchoTime > 0 ? EchoTime * Math.Log(0.003) / Math.Log(EchoFeedback) : 0);
}
