namespace Tovlin.Engine.Audio.Synthesis;

/// <summary>Turns a score into samples: left and right by turns, the same ones in every run.</summary>
internal sealed class ScoreRenderer
{
    /// <summary>Samples a second on each side.</summary>
    public const int Rate = 48000;

    private const int BlockSize = 1024;

    /// <summary>A sound that stops at its end is led to silence there, so that it doesn't click.</summary>
    private const double FadeOut = 0.01;

    private readonly Score score;
    private readonly Block block = new(BlockSize);
    private readonly List<Tone> sounding = [];
    private readonly Echo? echo;
    private readonly Room? room;
    private List<Cue> cues;
    private int next;

    private ScoreRenderer(Score score)
    {
        this.score = score;
        cues = [.. score.Notes.Select((note, i) => new Cue(note, (uint)i + 1)).OrderBy(c => c.Frame)];
        echo = score.EchoTime > 0 ? new(score.EchoTime, score.EchoFeedback) : null;
        room = score.RoomTime > 0 ? new(score.RoomTime, score.RoomTone) : null;
    }

    public static short[] Render(Score score)
    {
        var samples = new short[(int)Math.Round(score.Length * Rate) * 2];
        new ScoreRenderer(score).Fill(samples);
        return samples;
    }

    private void Fill(short[] samples)
    {
        var frames = samples.Length / 2;
        var lead = score.IsLoop ? PrepareLead(frames) : 0;
        for (var at = -lead; at < frames; at += BlockSize)
        {
            PlayBlock(at);
            Store(samples, at);
        }

        if (!score.IsLoop)
            Fade(samples);
    }

    /// <summary>
    /// A loop is begun a while before its start: then its first moment already holds what rings over from its end.
    /// </summary>
    private int PrepareLead(int frames)
    {
        var longest = score.Notes.Max(n => n.Instrument.LengthOf(n.Held));
        var lead = Math.Min(frames, (int)((longest + score.Tail) * Rate));
        cues = [.. cues.Where(c => c.Frame >= frames - lead).Select(c => c with { Frame = c.Frame - frames }), .. cues];
        return lead;
    }

    private void PlayBlock(int at)
    {
        block.Clear();
        foreach (var tone in sounding)
            tone.AddTo(block, 0);
        for (; next < cues.Count && cues[next].Frame < at + BlockSize; next++)
        {
            var tone = new Tone(cues[next].Note, cues[next].Seed);
            tone.AddTo(block, Math.Max(0, cues[next].Frame - at));
            sounding.Add(tone);
        }

        sounding.RemoveAll(static t => t.IsOver);
        echo?.AddTo(block);
        room?.AddTo(block);
    }

    private void Store(short[] samples, int at)
    {
        for (var i = Math.Max(0, -at); i < BlockSize && at + i < samples.Length / 2; i++)
        {
            samples[2 * (at + i)] = ToSample(block.Left[i] * score.Volume);
            samples[2 * (at + i) + 1] = ToSample(block.Right[i] * score.Volume);
        }
    }

    private static short ToSample(float value) => (short)MathF.Round(Math.Clamp(value, -1, 1) * short.MaxValue);

    private static void Fade(short[] samples)
    {
        var count = Math.Min(samples.Length, (int)(FadeOut * Rate) * 2);
        for (var i = 0; i < count; i++)
            samples[^(i + 1)] = (short)(samples[^(i + 1)] * (i / 2) / (count / 2));
    }

    /// <summary>When a note begins, and what makes its chance its own.</summary>
    private readonly record struct Cue(Note Note, uint Seed)
    {
        public int Frame { get; init; } = (int)((Note.Start + Note.Instrument.Loose * Math.Abs(new Grain(Seed * 31).Next())) * Rate);
    }
}
