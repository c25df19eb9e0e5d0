namespace Tovlin.Engine.Audio.Synthesis;

/// <summary>The timing of a score: when its beats fall, and how tempo and volume vary within a phrase.</summary>
internal sealed class Pulse
{
    public double SecondsPerBeat { get; set; } = 1;

    public double BeatsPerBar { get; set; } = 4;

    /// <summary>Where the second half of each beat begins: 0.5 is straight, 0.66 a triplet.</summary>
    public double Swing { get; set; } = 0.5;

    /// <summary>The length of a phrase in bars, and the number of bars before the first one.</summary>
    public (double Bars, double Before) Phrase { get; set; } = (4, 0);

    /// <summary>
    /// The tempo is faster in the middle of a phrase: notes come late in its first half and early in its second, by up to this many beats.
    /// </summary>
    public double Sway { get; set; }

    /// <summary>How much louder a phrase gets towards its middle.</summary>
    public double Arch { get; set; }

    /// <summary>How many beats at the end slow down, and by which share the last one is longer.</summary>
    public (double Beats, double Share) End { get; set; }

    public double TimeOf(double beat) => (Swung(beat) + Sway * Math.Sin(Math.Tau * PhraseProgressAt(beat))) * SecondsPerBeat;

    public float StrengthAt(double beat) => (float)(1 + Arch * (Math.Sin(Math.PI * PhraseProgressAt(beat)) - 0.6));

    public bool IsFullBar(double beat) => Math.Abs(beat / BeatsPerBar - Math.Round(beat / BeatsPerBar)) < 1e-6;

    /// <summary>The note as it is played in a score of <paramref name="beats"/> beats, whose end slows down.</summary>
    public Note SlowedDown(in Note note, double beats)
    {
        var span = End.Beats * SecondsPerBeat;
        var into = note.Start - (beats * SecondsPerBeat - span);
        if (into <= 0 || End.Share == 0)
            return note;
        var late = End.Share * into / span;
        return note with { Start = note.Start + late * into / 2, Held = note.Held * (1 + late) };
    }

    /// <summary>How much of its phrase has been played at the given beat, from 0 to 1.</summary>
    private double PhraseProgressAt(double beat)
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
