namespace Tovlin.Engine.Audio.Synthesis;

/// <summary>
/// What a player does to one note: how he touches it, and, if he holds it by bow or breath, how it grows, shakes and recedes.
/// </summary>
internal sealed class Hand
{
    /// <summary>The share of the first noise that stays in a held note.</summary>
    private const float Rest = 0.3f;

    /// <summary>Seconds until a hammer is silent, and until a bow has caught the string.</summary>
    private const double Knock = 0.03;
    private const double Catch = 0.2;

    /// <summary>A longer note grows as far as its player lets it.</summary>
    private const double Long = 1.5;

    /// <summary>Semitones that a finger slides from one note to the next; what is further away is reached by another finger.</summary>
    private const double Reach = 1;

    /// <summary>The share of its decay in which a struck note loses two thirds of its colour: heights go first.</summary>
    private const double Fading = 0.15;

    private readonly Instrument voice;
    private readonly double held;
    private readonly double fading;
    private readonly float strength;
    private readonly float round;
    private readonly double shakes;
    private readonly double glide;
    private readonly float fall;
    private Filter near;
    private Grain grain;
    private float noise;

    public Hand(in Note note, uint seed)
    {
        (voice, held, strength) = (note.Instrument, note.Held, note.Strength);
        grain = new(seed * 17);

        // High notes are rounder, as they have fewer partials in nature.
        round = MathF.Sqrt(Instrument.Stretch(note.Pitch));
        Colour = ColourOf(strength);
        fading = Fading * voice.DecayOf(note.Pitch);
        shakes = voice.VibratoRate * (1 + 0.06 * grain.Next());
        glide = note.From > 0 ? Math.Clamp(12 * Math.Log2(note.From / note.Pitch), -Reach, Reach) : 0;
        fall = (float)Math.Pow(0.001, Tone.Step / (ScoreRenderer.Rate * (voice.IsHeldByHand ? Catch : Knock)));

        // A hard hammer knocks, and a soft breath is mostly air.
        noise = note.From > 0 ? 0 : voice.Touch * (voice.IsHeldByHand ? 1 / MathF.Sqrt(Math.Max(0.1f, strength)) : strength);
        near.Tune(voice.TouchHeight);
    }

    /// <summary>Factor for the strength of the note.</summary>
    public float Strength { get; private set; } = 1;

    /// <summary>See <see cref="Oscillator.Colour"/>.</summary>
    public float Colour { get; private set; }

    /// <summary>Semitones.</summary>
    public double Bend { get; private set; }

    /// <summary>Goes on to that age of the note, in seconds.</summary>
    public void Move(double age)
    {
        if (!voice.IsHeldByHand)
        {
            Colour = ColourOf(strength) * (float)Math.Exp(-age / fading);
            return;
        }

        var way = Math.Min(1, age / held);
        var swell = voice.Swell * Math.Min(1, held / Long) * (4 * way * (1 - way) - 0.5);

        // Nobody shakes a note before he has found it.
        var shake = Math.Clamp((age - 0.12) * 2, 0, 1) * Math.Sin(Math.Tau * shakes * age);
        Strength = (float)(1 + swell + 0.08 * shake * Math.Sign(voice.VibratoDepth));
        Colour = ColourOf(strength * Strength);
        Bend = shake * voice.VibratoDepth * (0.5 + 0.5 * strength) + glide * Math.Exp(-5 * age / Math.Max(0.01, voice.Legato));
    }

    /// <summary>Adds the noise of hammer, finger, bow or breath.</summary>
    public void Touch(Span<float> left, Span<float> right, float level)
    {
        var now = noise + (voice.IsHeldByHand ? Rest * voice.Touch * level : 0);
        noise *= fall;
        if (now < 0.0002f)
            return;
        var (filter, chance) = (near, grain);
        for (var i = 0; i < left.Length; i++)
        {
            var value = now * filter.Band(chance.Next());
            left[i] += value;
            if (right != left)
                right[i] += value;
        }

        (near, grain) = (filter, chance);
    }

    private float ColourOf(float strength) => Math.Max(0, 1.5f * strength - 0.3f) * round;
}
