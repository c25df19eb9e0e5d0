/*
 * Plays single notes into shared buffers. A Tone is created when its note starts, and AddTo is
 * then called once per block until IsOver. It works in steps of at most 32 samples: oscillators
 * and filters make the sound, the envelope and the hand shape it, and the result is added to the
 * sides and to the echo and room inputs of the Block. Age, envelope and filters carry over from
 * step to step, so blocks must be filled in order.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Tovlin.Engine.Audio.Synthesis;

/// <summary>Buffers for one block of samples: the sound itself, and the parts that go to the echo and the room.</summary>
internal sealed class Block(int size)
{
    public float[] Left { get; } = new float[size];

    public float[] Right { get; } = new float[size];

    public float[] Echo { get; } = new float[size];

    public float[] Room { get; } = new float[size];

    /// <summary>
    /// Tones only add to the buffers, so without this the previous block would sound again.
    /// </summary>
    public void Clear()
    {
        Array.Clear(Left);
        Array.Clear(Right);
        Array.Clear(Echo);
        Array.Clear(Room);
    }
}

/// <summary>One note while it plays.</summary>
internal sealed class Tone
{
    /// <summary>The number of samples after which pitch, filters and the musician's touch are updated.</summary>
    public const int Step = 32;

    /// <summary>
    /// The strength of the detuned copy. It is added on the left and subtracted on the right, so that it cancels out on a single speaker.
    /// </summary>
    private const float Width = 0.4f;

    private readonly Instrument voice;
    private readonly double pitch;
    private readonly double detuneFactor;
    private readonly double lowPass;
    private readonly bool isBending;
    private readonly float leftGain;
    private readonly float rightGain;
    private readonly Oscillator[] oscillators;
    /// <summary>
    /// One filter for each oscillator, because a filter remembers the signal that passed through
    /// it.
    /// </summary>
    private readonly Filter[] lowPassFilters = new Filter[2];
    private readonly Filter[] highPassFilters = new Filter[2];
    private readonly Hand? hand;
    private Envelope envelope;
    /// <summary>
    /// Seconds played so far, the time base for slide, sweep and vibrato.
    /// </summary>
    private double age;

    public Tone(in Note note, uint seed)
    {
        voice = note.Instrument;
        pitch = note.Pitch;
        var chance = new Grain(seed);
        // The variation grows with Loose up to a factor of 0.3: a Loose of 0.02 scales the random
        // value by 0.2. The seed makes it repeatable.
        var strength = voice.Volume * note.Strength * (1 + Math.Min(voice.Loose * 10, 0.3f) * chance.Next());
        // Pan runs from -1 to 1 and the angle from 0 to a quarter turn, so the power of both sides
        // together stays constant. In the middle both gains are about 1; at the far left they are
        // 1.414 and 0.
        var angle = (Math.Clamp(voice.Pan, -1, 1) + 1) * MathF.PI / 4;
        (leftGain, rightGain) = (strength * MathF.Cos(angle) * 1.414f, strength * MathF.Sin(angle) * 1.414f);
        envelope = new(note);

        // A softly struck note also sounds less bright.
        var brightness = 0.4f + 0.6f * note.Strength;
        // At strength 0.5 the brightness is 0.7, so a cutoff of 2000 Hz becomes 1400.
        lowPass = voice.LowPass * brightness;
        // The second, detuned oscillator exists only if the voice asks for it. Its seed differs,
        // so that the two don't share their random values.
        oscillators =
        [
            .. Enumerable.Range(0, voice.Detune > 0 ? 2 : 1)
                .Select(i => Oscillator.Create(voice, pitch, brightness, seed + (uint)i * 7919)),
        ];
        // Detune is in hundredths of a semitone, so 1200 would be an octave.
        detuneFactor = Math.Pow(2, voice.Detune / 1200);
        hand = voice.IsPlayed ? new(note, seed) : null;
        isBending = voice.Slide != 0 || voice.VibratoDepth != 0 || note.From > 0;
        // The sweep starts at its full size. Without a sweep this tuning stays for the whole note.
        TuneLowPass(lowPass + voice.Sweep);
        foreach (ref var high in highPassFilters.AsSpan())
            high.Tune(voice.HighPass);
    }

    public bool IsOver => envelope.IsOver;

    /// <summary>
    /// In its first block a tone begins at the sample where its note starts, later at 0. The last
    /// step of a block may be shorter than 32 samples.
    /// </summary>
    public void AddTo(Block block, int from)
    {
        Span<float> first = stackalloc float[Step];
        Span<float> second = stackalloc float[Step];
        Span<float> envelopeLevels = stackalloc float[Step];
        for (; from < block.Left.Length && !IsOver; from += Step)
        {
            var count = Math.Min(Step, block.Left.Length - from);
            var left = first[..count];
            // With one oscillator both names refer to the same memory. Comparing the spans tests
            // for that, not for equal contents, and keeps the envelope from being applied twice.
            var right = oscillators.Length > 1 ? second[..count] : left;
            var levels = envelopeLevels[..count];
            // The hand moves first, because FillSamples uses its colour and bend and then advances
            // the age.
            hand?.Move(age);
            FillSamples(left, right);
            envelope.Fill(levels);
            Multiply(left, levels);
            if (right != left)
                Multiply(right, levels);
            hand?.Touch(left, right, levels[0]);

            var handStrength = hand?.Strength ?? 1;
            Add(left, leftGain * handStrength, block.Left.AsSpan(from));
            Add(right, rightGain * handStrength, block.Right.AsSpan(from));
            Send(left, right, voice.EchoSend * handStrength, block.Echo.AsSpan(from));
            Send(left, right, voice.RoomSend * handStrength, block.Room.AsSpan(from));
        }
    }

    private void Send(Span<float> left, Span<float> right, float share, Span<float> sum)
    {
        if (share == 0)
            return;
        // Echo and room get one channel. A single oscillator is added once with both gains; with
        // two, each side is added with its own.
        Add(left, share * (right == left ? leftGain + rightGain : leftGain), sum);
        if (right != left)
            Add(right, share * rightGain, sum);
    }

    private static void Multiply(Span<float> samples, Span<float> levels)
    {
        // Four samples are handled at a time, and the loop below does the rest: of 30 samples, 28
        // here and 2 there.
        var four = MemoryMarshal.Cast<float, Vector4>(samples);
        var by = MemoryMarshal.Cast<float, Vector4>(levels);
        for (var i = 0; i < four.Length; i++)
            four[i] *= by[i];
        for (var i = four.Length * 4; i < samples.Length; i++)
            samples[i] *= levels[i];
    }

    private static void Add(Span<float> samples, float share, Span<float> sum)
    {
        // The target reaches to the end of the block, so it is cut to the length of the samples;
        // the loops below run over its length.
        sum = sum[..samples.Length];
        var four = MemoryMarshal.Cast<float, Vector4>(samples);
        var to = MemoryMarshal.Cast<float, Vector4>(sum);
        for (var i = 0; i < to.Length; i++)
            to[i] += four[i] * share;
        for (var i = to.Length * 4; i < sum.Length; i++)
            sum[i] += samples[i] * share;
    }

    private void FillSamples(Span<float> left, Span<float> right)
    {
        // The pitch is worked out once and holds for the whole step. A bend of 12 semitones
        // doubles it.
        var bentPitch = isBending ? pitch * Math.Pow(2, PitchBend() / 12) : pitch;
        // After SweepTime, e^-5 or 0.7 % of the sweep is left: 13 Hz of 2000.
        if (voice.Sweep != 0)
            TuneLowPass(lowPass + voice.Sweep * Math.Exp(-5 * age / voice.SweepTime));
        FillSamples(0, left, bentPitch);
        if (right != left)
        {
            // The copy is mixed into both sides with opposite signs. The tuple calculates both
            // results before storing them, so the right side still uses the old left one.
            FillSamples(1, right, bentPitch * detuneFactor);
            for (var i = 0; i < left.Length; i++)
                (left[i], right[i]) = (left[i] + Width * right[i], left[i] - Width * right[i]);
        }

        // Advances once per step, after both copies were filled for the same moment, and by the
        // actual length, since a step can be short.
        age += (double)left.Length / ScoreRenderer.Rate;
    }

    private void FillSamples(int copy, Span<float> samples, double height)
    {
        oscillators[copy].Colour = hand?.Colour ?? 1;
        oscillators[copy].Fill(samples, height);
        ApplyFilters(samples, ref lowPassFilters[copy], ref highPassFilters[copy]);
    }

    private void TuneLowPass(double cutoff)
    {
        // The order matters, as the second filter takes its tuning from the first.
        lowPassFilters[0].Tune(cutoff, voice.Resonance);
        lowPassFilters[1].TuneLike(lowPassFilters[0]);
    }

    /// <summary>
    /// A cutoff of 0 in the voice switches that filter off; a sweep then has no effect either.
    /// </summary>
    private void ApplyFilters(Span<float> samples, ref Filter low, ref Filter high)
    {
        // The loops work on local copies, which stay in the processor's registers.
        if (voice.LowPass > 0)
        {
            var filter = low;
            foreach (ref var sample in samples)
                sample = filter.Low(sample);
            // Stores the filter's memory for the next step; without it, the sound would jump at
            // each step.
            low = filter;
        }

        if (voice.HighPass > 0)
        {
            var filter = high;
            foreach (ref var sample in samples)
                sample = filter.High(sample);
            high = filter;
        }
    }

    /// <summary>How far the slide and the vibrato bend the pitch now, in semitones.</summary>
    private double PitchBend()
    {
        // The note starts Slide semitones away and approaches its written pitch: -12 begins an
        // octave lower. Voices without a slide skip the division by SlideTime.
        var slide = voice.Slide == 0 ? 0 : voice.Slide * Math.Exp(-5 * age / voice.SlideTime);
        // Such a voice must have a hand, which the constructor makes only if IsPlayed is set. The
        // hand's bend replaces the regular vibrato below.
        if (voice.IsHeldByHand)
            return slide + hand!.Bend;

        // The vibrato reaches its full strength within its first turn, so that short sounds have one, too.
        var vibratoShare = Math.Min(1, age * Math.Max(3, voice.VibratoRate));
        // At 5 turns per second the full depth is reached after 0.2 seconds; at 2 it takes a third
        // of a second, because the rate counts as at least 3.
        return slide + vibratoShare * voice.VibratoDepth * Math.Sin(Math.Tau * voice.VibratoRate * age);
    }
}
