namespace Tovlin.Engine.Audio.Synthesis;

/// <summary>How the strength of a note rises, falls, stays and goes.</summary>
internal struct Envelope
{
    private const float Silence = 0.0005f;

    private readonly float rise;
    private readonly float fall;
    private readonly float fade;
    private readonly float sustain;
    private int held;
    private float level;
    private bool isFalling;

    public Envelope(Instrument voice, double seconds)
    {
        rise = 1 / Math.Max(1, voice.Attack * ScoreRenderer.Rate);
        fall = PerSample(voice.Decay);
        fade = PerSample(voice.Release);
        sustain = voice.Sustain;

        // Without a sustained level nothing is let go: the note rings out.
        held = sustain > 0 ? (int)(seconds * ScoreRenderer.Rate) : int.MaxValue;
    }

    public readonly bool IsOver => isFalling && level < Silence;

    public float Next()
    {
        if (held-- <= 0)
        {
            isFalling = true;
            level *= fade;
        }
        else if (isFalling)
            level = sustain + (level - sustain) * fall;
        else
        {
            level += rise;
            isFalling = level >= 1;
        }

        return level;
    }

    /// <summary>The factor that takes a level down by 60 decibels in that time.</summary>
    private static float PerSample(double seconds) => (float)Math.Pow(0.001, 1 / Math.Max(1, seconds * ScoreRenderer.Rate));
}
