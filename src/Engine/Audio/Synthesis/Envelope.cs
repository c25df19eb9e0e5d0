namespace Tovlin.Engine.Audio.Synthesis;

/// <summary>The volume curve of a note: attack, decay, sustain and release.</summary>
internal struct Envelope
{
    private const float Silence = 0.0005f;

    /// <summary>The level at which a struck note's fast decay gives way to the slow one.</summary>
    private const float SlowDecayFrom = 0.25f;

    /// <summary>How long a struck note can be heard, as a multiple of its decay.</summary>
    public const float Ringing = 1.2f;

    private readonly float attackStep;
    private readonly float peak = 1;
    private readonly float decayFactor;
    private readonly float releaseFactor;
    private readonly float restFactor = 1;

    /// <summary>The number of samples until the note is released.</summary>
    private int samplesHeld;

    /// <summary>The level that a note falls towards. It is constant for a held note, and fades slowly for a struck one.</summary>
    private float restLevel;
    private float level;
    private bool isFalling;

    public Envelope(in Note note)
    {
        var voice = note.Instrument;
        var decay = voice.DecayOf(note.Pitch);
        restLevel = voice.Sustain;
        var attack = voice.Attack;
        if (note.From > 0)
            (attack, peak) = (voice.Legato, (1 + 2 * restLevel) / 3);
        else if (voice.IsHeldByHand)
            attack *= Instrument.Stretch(note.Pitch) * Math.Max(0.6f, 1.6f - 0.6f * note.Strength);
        attackStep = peak / Math.Max(1, attack * ScoreRenderer.Rate);
        if (voice.IsStruck)
            (restLevel, restFactor, decay) = (SlowDecayFrom, PerSample(decay * Ringing), decay * 0.5f);
        decayFactor = PerSample(decay);
        releaseFactor = PerSample(note.IsTied ? voice.Legato * 6 : note.Until > 0 ? voice.Damp : voice.Release);

        // Without a sustained level a note isn't released at its written end: it rings out, or until it is damped.
        var end = voice.Sustain > 0 ? note.Held : note.Until;
        samplesHeld = end > 0 ? (int)(end * ScoreRenderer.Rate) : int.MaxValue;
    }

    public readonly bool IsOver => isFalling && level < Silence;

    public void Fill(Span<float> levels)
    {
        var (now, i) = (level, 0);
        for (var holding = Math.Min(levels.Length, samplesHeld); i < holding && !isFalling; i++)
        {
            levels[i] = now += attackStep;
            isFalling = now >= peak;
        }

        for (var holding = Math.Min(levels.Length, samplesHeld); i < holding; i++, restLevel *= restFactor)
            levels[i] = now = restLevel + (now - restLevel) * decayFactor;
        isFalling |= i < levels.Length;
        for (; i < levels.Length; i++)
            levels[i] = now *= releaseFactor;
        samplesHeld -= levels.Length;
        level = now;
    }

    /// <summary>The factor per sample that lowers a level by 60 decibels within the given time.</summary>
    private static float PerSample(double seconds) => (float)Math.Pow(0.001, 1 / Math.Max(1, seconds * ScoreRenderer.Rate));
}
