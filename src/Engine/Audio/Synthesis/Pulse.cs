namespace Tovlin.Engine.Audio.Synthesis;

/// <summary>When the beats of a score fall, and how its players breathe.</summary>
internal sealed class Pulse
{
    public double SecondsPerBeat { get; set; } = 1;

    public double BeatsPerBar { get; set; } = 4;

    /// <summary>The second half of each beat comes a little late: 0.5 is straight, 0.66 a triplet.</summary>
    public double Swing { get; set; } = 0.5;

    /// <summary>Bars of a phrase, and those before the first one.</summary>
    public (double Bars, double Before) Phrase { get; set; } = (4, 0);

    /// <summary>Beats by which players hurry into the middle of a phrase; they take their time at its end.</summary>
    public double Sway { get; set; }

    /// <summary>The share by which a phrase grows towards its middle.</summary>
    public double Arch { get; set; }

    /// <summary>So many beats at the end come slower and slower, the last one by that share.</summary>
    public (double Beats, double Share) End { get; set; }

    public double TimeOf(double beat) => (Swung(beat) + Sway * Math.Sin(Math.Tau * WayOf(beat))) * SecondsPerBeat;

    public float StrengthAt(double beat) => (float)(1 + Arch * (Math.Sin(Math.PI * WayOf(beat)) - 0.6));

    public bool IsFullBar(double beat) => Math.Abs(beat / BeatsPerBar - Math.Round(beat / BeatsPerBar)) < 1e-6;

    /// <summary>The same note in a score of so many beats, whose end slows down.</summary>
    public Note SlowedDown(in Note note, double beats)
    {
        var span = End.Beats * SecondsPerBeat;
        var into = note.Start - (beats * SecondsPerBeat - span);
        if (into <= 0 || End.Share == 0)
            return note;
        var late = End.Share * into / span;
        return note with { Start = note.Start + late * into / 2, Held = note.Held * (1 + late) };
    }

    /// <summary>How much of its phrase has been played, from 0 to 1.</summary>
    private double WayOf(double beat)
    {
        var phrases = (beat / BeatsPerBar - Phrase.Before) / Phrase.Bars;
        return phrases - Math.Floor(phrases + 1e-9);
    }

    private double Swung(double beat)
    {
        var whole = Math.Floor(beat);
        var part = beat - whole;
        return whole + (part < 0.5 ? part / 0.5 * Swing : Swing + (part - 0.5) / 0.5 * (1 - Swing));
    }
}
