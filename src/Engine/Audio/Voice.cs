using Tovlin.Engine.Audio.Synthesis;

namespace Tovlin.Engine.Audio;

/// <summary>
/// One clip while it plays. The main thread changes its settings, and the sound device's thread reads its samples. Volume changes are
/// spread over a moment, so that nothing clicks. Short sounds are rendered once and kept; music is rendered while it plays.
/// </summary>
internal sealed class Voice(SoundClip clip, double start)
{
    /// <summary>The number of samples after which a volume change is two thirds done.</summary>
    private const float FadeSamples = 0.02f * ScoreRenderer.Rate;

    /// <summary>The length of the clip in samples. The left and the right one of a moment count as one.</summary>
    private readonly double length = Math.Round(clip.Length * ScoreRenderer.Rate);
    private short[]? samples;
    private Performance? performance;

    /// <summary>The number of samples from the start of the clip to the next one that is played.</summary>
    private double nextSample = Math.Round(start * ScoreRenderer.Rate);

    /// <summary>The sample that is to be played next if <see cref="isJumping"/>.</summary>
    private double jumpTarget;

    private volatile bool isJumping;

    /// <summary>
    /// The current volume; negative before the first samples. A clip from its start begins at full volume, one from its middle fades in.
    /// </summary>
    private float gain = start > 0 ? 0 : -1;

    public SoundClip Clip => clip;

    public float Volume { get; set; } = 1;

    /// <summary>Speed and pitch of a sound. For music only the tempo changes.</summary>
    public float Pitch { get; set; } = 1;

    /// <summary>Random factors for pitch and volume, so that repeats differ.</summary>
    public (float Pitch, float Volume) Turn { get; set; } = (1, 1);

    public bool Loop { get; set; }

    public bool Mute { get; set; }

    /// <summary>Makes the voice fade out and end.</summary>
    public bool IsStopping { get; set; }

    public bool IsOver { get; private set; }

    private float Speed => Math.Clamp(Pitch * Turn.Pitch, 0.05f, 8);

    /// <summary>Seconds from the start of the clip.</summary>
    public double Position
    {
        get => (isJumping ? jumpTarget : nextSample) / ScoreRenderer.Rate;
        set
        {
            jumpTarget = Math.Round(value * ScoreRenderer.Rate);
            isJumping = true;
        }
    }

    /// <summary>Moves on as if this many samples had been played.</summary>
    public void Skip(double count)
    {
        ApplyJump();
        performance = null;
        nextSample += count * Speed;
        if (IsStopping)
            IsOver = true;
        else if (nextSample >= length)
            Wrap();
    }

    /// <summary>Adds the next samples to the mix, left and right interleaved.</summary>
    public void AddTo(Span<float> output)
    {
        ApplyJump();
        var target = Mute || IsStopping ? 0 : StrengthOf(Volume) * Turn.Volume;
        if (gain < 0)
            gain = target;
        samples ??= clip.Samples;

        // Silent clips still move on.
        if (clip.IsSilent || (gain == 0 && target == 0))
        {
            Skip(output.Length / 2);
            return;
        }

        // The game changes the volume once a frame. Spreading each change over a few calls makes the steps inaudible.
        var share = 1 - MathF.Exp(-output.Length / 2 / FadeSamples);
        var next = IsStopping || Math.Abs(target - gain) < 0.002f ? target : gain + (target - gain) * share;
        if (clip.Music is { } score)
            AddMusic(score, output, next);
        else
            AddSamples(output, next);
        IsOver |= IsStopping;
    }

    /// <summary>Ends the voice at once, without fading out.</summary>
    public void End() => IsOver = true;

    /// <summary>The factor for a volume. The square root keeps low volumes audible.</summary>
    private static float StrengthOf(float volume) => MathF.Sqrt(Math.Clamp(volume, 0, 1));

    private void ApplyJump()
    {
        if (!isJumping)
            return;
        (nextSample, gain, performance) = (jumpTarget, 0, null);
        isJumping = false;
    }

    /// <summary>Renders the next samples of a music clip and adds them to the mix.</summary>
    /// <param name="target">The volume at the end of these samples.</param>
    private void AddMusic(Score score, Span<float> output, float target)
    {
        Span<short> made = stackalloc short[output.Length];
        performance ??= new(score, nextSample, Speed);
        performance.Tempo = Speed;
        if (!performance.TryRead(made))
        {
            IsOver |= performance.IsBroken;
            return;
        }

        // If a busy machine hasn't rendered the next samples yet, the music fades out before the gap.
        if (!performance.Has(output.Length))
            target = 0;
        var (level, change) = (gain / short.MaxValue, (target - gain) / short.MaxValue / output.Length);
        for (var i = 0; i < output.Length; i++)
            output[i] += made[i] * (level + change * i);
        (gain, nextSample) = (target, Math.Min(performance.Place, length));
        if (nextSample < length)
            return;

        // When music repeats, it is rendered anew, with other variations.
        performance = null;
        Wrap();
    }

    /// <summary>Adds the next samples of a short sound to the mix.</summary>
    /// <param name="target">The volume at the end of these samples.</param>
    private void AddSamples(Span<float> output, float target)
    {
        // The sound may not be rendered yet.
        if (samples is not { } all)
            return;
        var change = (target - gain) * 2 / output.Length;
        var step = Speed;
        for (var i = 0; i < output.Length && !IsOver; i += 2)
        {
            var index = (int)nextSample;
            var part = (float)(nextSample - index);
            var level = gain / short.MaxValue;
            output[i] += Between(all, 2 * index, part) * level;
            output[i + 1] += Between(all, 2 * index + 1, part) * level;
            gain += change;
            nextSample += step;
            if (nextSample >= length)
                Wrap();
        }

        gain = target;
    }

    /// <summary>Goes on from the start of a clip that repeats, and ends any other.</summary>
    private void Wrap()
    {
        if (Loop && length > 0)
            nextSample %= length;
        else
            (IsOver, nextSample) = (true, 0);
    }

    /// <summary>Interpolates with a smooth curve through four neighbouring samples, which keeps slower and faster playing clear.</summary>
    private float Between(short[] all, int index, float part)
    {
        float current = all[Limit(all, index)];
        if (part == 0)
            return current;
        float before = all[Limit(all, index - 2)], next = all[Limit(all, index + 2)], after = all[Limit(all, index + 4)];
        var linear = (next - before) * 0.5f;
        var square = before - 2.5f * current + 2 * next - 0.5f * after;
        var cubic = (after - before) * 0.5f + 1.5f * (current - next);
        return ((cubic * part + square) * part + linear) * part + current;
    }

    /// <summary>
    /// Returns the index of an existing sample. Beyond the ends, a clip that repeats continues at the other end, and any other keeps its
    /// last sample.
    /// </summary>
    private int Limit(short[] all, int index)
    {
        if (index >= 0 && index < all.Length)
            return index;
        if (Loop)
            return (index + all.Length) % all.Length;
        return index < 0 ? index & 1 : all.Length - 2 + (index & 1);
    }
}
