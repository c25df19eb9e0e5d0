using Tovlin.Engine.Audio.Synthesis;

namespace Tovlin.Engine.Audio;

/// <summary>
/// One clip while it plays. The main thread changes its settings, and the sound device's thread reads its samples. Volume changes are
/// spread over a moment, so that nothing clicks. Short sounds are read from their samples; music is rendered while it plays.
/// </summary>
internal sealed class Voice(SoundClip clip, double start)
{
    /// <summary>Samples after which a volume change is two thirds done, however many the device asks for at a time.</summary>
    private const float FadeSamples = 0.02f * ScoreRenderer.Rate;

    private readonly double frames = Math.Round(clip.Length * ScoreRenderer.Rate);
    private short[]? samples;
    private Performance? performance;
    private double frame = Math.Round(start * ScoreRenderer.Rate);
    private double jump;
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
        get => (isJumping ? jump : frame) / ScoreRenderer.Rate;
        set
        {
            jump = Math.Round(value * ScoreRenderer.Rate);
            isJumping = true;
        }
    }

    /// <summary>Moves on by that many samples without playing them.</summary>
    public void Skip(double count)
    {
        Jump();
        performance = null;
        frame += count * Speed;
        if (IsStopping)
            IsOver = true;
        else if (frame >= frames)
            Wrap();
    }

    /// <summary>Adds the next samples to the mix, left and right interleaved.</summary>
    public void AddTo(Span<float> output)
    {
        Jump();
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
            Perform(score, output, next);
        else
            Mix(output, next);
        IsOver |= IsStopping;
    }

    public void End() => IsOver = true;

    /// <summary>The factor for a volume. The square root keeps low volumes audible.</summary>
    private static float StrengthOf(float volume) => MathF.Sqrt(Math.Clamp(volume, 0, 1));

    private void Jump()
    {
        if (!isJumping)
            return;
        (frame, gain, performance) = (jump, 0, null);
        isJumping = false;
    }

    private void Perform(Score score, Span<float> output, float target)
    {
        Span<short> made = stackalloc short[output.Length];
        performance ??= new(score, frame, Speed);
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
        (gain, frame) = (target, Math.Min(performance.Place, frames));
        if (frame < frames)
            return;

        // The next round is rendered anew, with other variations.
        performance = null;
        Wrap();
    }

    private void Mix(Span<float> output, float target)
    {
        // The samples may still be in the making.
        if (samples is not { } all)
            return;
        var change = (target - gain) * 2 / output.Length;
        var step = Speed;
        for (var i = 0; i < output.Length && !IsOver; i += 2)
        {
            var place = (int)frame;
            var part = (float)(frame - place);
            var level = gain / short.MaxValue;
            output[i] += Between(all, 2 * place, part) * level;
            output[i + 1] += Between(all, 2 * place + 1, part) * level;
            gain += change;
            frame += step;
            if (frame >= frames)
                Wrap();
        }

        gain = target;
    }

    private void Wrap()
    {
        if (Loop && frames > 0)
            frame %= frames;
        else
            (IsOver, frame) = (true, 0);
    }

    /// <summary>Interpolates with a smooth curve through four neighbouring samples, which keeps slower and faster playing clear.</summary>
    private float Between(short[] all, int index, float part)
    {
        float current = all[Near(all, index)];
        if (part == 0)
            return current;
        float before = all[Near(all, index - 2)], next = all[Near(all, index + 2)], after = all[Near(all, index + 4)];
        var slope = (next - before) * 0.5f;
        var bend = before - 2.5f * current + 2 * next - 0.5f * after;
        var twist = (after - before) * 0.5f + 1.5f * (current - next);
        return ((twist * part + bend) * part + slope) * part + current;
    }

    private int Near(short[] all, int index)
    {
        if (index >= 0 && index < all.Length)
            return index;
        if (Loop)
            return (index + all.Length) % all.Length;
        return index < 0 ? index & 1 : all.Length - 2 + (index & 1);
    }
}
