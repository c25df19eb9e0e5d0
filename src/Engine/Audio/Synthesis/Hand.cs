namespace Tovlin.Engine.Audio.Synthesis;

/// <summary>How a musician plays one note: the noise of the touch and, for bowed or blown instruments, its swell and vibrato.</summary>
internal sealed class Hand
{
    /// <summary>The share of the initial noise that stays while a note is held.</summary>
    private const float HeldNoise = 0.3f;

    /// <summary>Seconds until the noise of a hammer has faded, and until that of a bow or breath has.</summary>
    private const double HammerNoiseTime = 0.03;
    private const double BowNoiseTime = 0.2;

    /// <summary>The shortest note, in seconds, that swells fully; shorter ones swell less.</summary>
    private const double FullSwellTime = 1.5;

    /// <summary>
    /// The most semitones that a note slides from the one before it. After a larger interval the slide starts that far from the new note.
    /// </summary>
    private const double LongestSlide = 1;

    /// <summary>The share of its decay in which a struck note loses two thirds of its brightness: high tones fade first.</summary>
    private const double ColourFadeShare = 0.15;

    private readonly Instrument voice;
    private readonly double held;
    private readonly double colourFade;
    private readonly float strength;
    private readonly float roundness;
    private readonly double vibratoRate;
    private readonly double slide;
    private readonly float noiseFactor;
    private Filter noiseFilter;
    private Grain random;
    private float noise;

    public Hand(in Note note, uint seed)
    {
        (voice, held, strength) = (note.Instrument, note.Held, note.Strength);
        random = new(seed * 17);

        // High notes sound softer, as they have fewer partials in nature.
        roundness = MathF.Sqrt(Instrument.Stretch(note.Pitch));
        Colour = ColourOf(strength);
        colourFade = ColourFadeShare * voice.DecayOf(note.Pitch);
        vibratoRate = voice.VibratoRate * (1 + 0.06 * random.Next());
        slide = note.From > 0 ? Math.Clamp(12 * Math.Log2(note.From / note.Pitch), -LongestSlide, LongestSlide) : 0;
        noiseFactor = (float)Math.Pow(0.001, Tone.Step / (ScoreRenderer.Rate * (voice.IsHeldByHand ? BowNoiseTime : HammerNoiseTime)));

        // A hard hammer makes more noise; a soft breath is mostly air.
        noise = note.From > 0 ? 0 : voice.Touch * (voice.IsHeldByHand ? 1 / MathF.Sqrt(Math.Max(0.1f, strength)) : strength);
        noiseFilter.Tune(voice.TouchHeight);
    }

    /// <summary>Factor for the volume of the note.</summary>
    public float Strength { get; private set; } = 1;

    /// <summary>See <see cref="Oscillator.Colour"/>.</summary>
    public float Colour { get; private set; }

    /// <summary>How far the pitch is bent now, in semitones.</summary>
    public double Bend { get; private set; }

    /// <summary>Updates all values for the given age of the note, in seconds.</summary>
    public void Move(double age)
    {
        if (!voice.IsHeldByHand)
        {
            Colour = ColourOf(strength) * (float)Math.Exp(-age / colourFade);
            return;
        }

        var progress = Math.Min(1, age / held);
        var swell = voice.Swell * Math.Min(1, held / FullSwellTime) * (4 * progress * (1 - progress) - 0.5);

        // The vibrato begins a moment after the note.
        var vibrato = Math.Clamp((age - 0.12) * 2, 0, 1) * Math.Sin(Math.Tau * vibratoRate * age);
        Strength = (float)(1 + swell + 0.08 * vibrato * Math.Sign(voice.VibratoDepth));
        Colour = ColourOf(strength * Strength);
        Bend = vibrato * voice.VibratoDepth * (0.5 + 0.5 * strength) + slide * Math.Exp(-5 * age / Math.Max(0.01, voice.Legato));
    }

    /// <summary>Adds the noise of the hammer, finger, bow or breath.</summary>
    public void Touch(Span<float> left, Span<float> right, float level)
    {
        var volume = noise + (voice.IsHeldByHand ? HeldNoise * voice.Touch * level : 0);
        noise *= noiseFactor;
        if (volume < 0.0002f)
            return;
        var (filter, numbers) = (noiseFilter, random);
        for (var i = 0; i < left.Length; i++)
        {
            var value = volume * filter.Band(numbers.Next());
            left[i] += value;
            if (right != left)
                right[i] += value;
        }

        (noiseFilter, random) = (filter, numbers);
    }

    private float ColourOf(float strength) => Math.Max(0, 1.5f * strength - 0.3f) * roundness;
}
