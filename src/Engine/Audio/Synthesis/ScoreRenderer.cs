namespace Tovlin.Engine.Audio.Synthesis;

/// <summary>
/// Renders a score to samples, block by block, left and right interleaved. The same score and options give the same samples.
/// </summary>
internal sealed class ScoreRenderer
{
    /// <summary>Samples per second in each channel.</summary>
    public const int Rate = 48000;

    private const int BlockSize = 1024;

    /// <summary>Seconds in which a sound is faded out at its end, so that it doesn't click.</summary>
    private const double FadeOut = 0.01;

    /// <summary>Frequencies above this one, in hertz, are amplified, because the instruments sound a little dull.</summary>
    private const double BrightFrom = 3000;

    private readonly Score score;
    private readonly Block block = new(BlockSize);
    private readonly List<Tone> sounding = [];
    private readonly Echo? echo;
    private readonly Room? room;
    private readonly Cue[] cues;
    private readonly double length;
    private readonly double gapFrom = double.PositiveInfinity;
    private readonly double gap;
    private Filter airLeft;
    private Filter airRight;
    private int next;
    private int used = BlockSize;
    private double pace;
    private double loopStart;
    private double played;

    /// <param name="score">The score to play.</param>
    /// <param name="from">The sample to begin with. Notes that started earlier are left out.</param>
    /// <param name="leftOut">An optional part of the score to skip. It must begin after <paramref name="from"/>.</param>
    /// <param name="evening">Seeds the small variations of the musicians, so that two performances differ.</param>
    public ScoreRenderer(Score score, double from = 0, (double Start, double End)? leftOut = null, uint evening = 0)
    {
        this.score = score;
        IEnumerable<Cue> all = score.Notes.Select((note, i) => new Cue(note, (uint)i + 1 + evening));
        if (leftOut is var (start, end))
        {
            (gapFrom, gap) = (start * Rate, (end - start) * Rate);
            all = all.Where(c => c.Note.Start < start || c.Note.Start >= end)
                .Select(c => c.Note.Start < start ? c : new(c.Note with { Start = c.Note.Start - (end - start) }, c.Seed));
        }

        cues = [.. all.OrderBy(c => c.Frame)];
        next = Array.FindIndex(cues, cue => cue.Frame >= from);
        if (next < 0)
            next = cues.Length;
        played = from;
        length = Math.Round(score.Length * Rate);
        echo = score.EchoTime > 0 ? new(score.EchoTime, score.EchoFeedback) : null;
        room = score.RoomTime > 0 ? new(score.RoomTime, score.RoomTone) : null;
        airLeft.Tune(BrightFrom);
        airRight.Tune(BrightFrom);
    }

    /// <summary>Whether the first note follows the last.</summary>
    public bool IsLoop { get; set; }

    /// <summary>The speed; 1 is as written. A change takes a second or two, and the pitch stays.</summary>
    public double Tempo { get; set; } = 1;

    /// <summary>How far the score has been played, in samples at its written tempo. In a loop it keeps counting.</summary>
    public double Place => played < gapFrom ? played : played + gap;

    public static short[] Render(Score score)
    {
        var samples = new short[(int)Math.Round(score.Length * Rate) * 2];
        var lead = score.IsLoop ? LeadInOf(score) : 0;
        var renderer = new ScoreRenderer(score, lead > 0 ? samples.Length / 2 - lead : 0) { IsLoop = score.IsLoop };
        renderer.Fill(new short[lead * 2]);
        renderer.Fill(samples);
        if (!score.IsLoop)
            Fade(samples);
        return samples;
    }

    public void Fill(Span<short> samples)
    {
        for (var i = 0; i < samples.Length; i += 2, used++)
        {
            if (used == BlockSize)
                PlayBlock();
            samples[i] = ToSample(block.Left[used] * score.Volume);
            samples[i + 1] = ToSample(block.Right[used] * score.Volume);
        }
    }

    /// <summary>
    /// How many samples before its start a loop has to begin, so that its first moment contains what still rings from its end.
    /// </summary>
    private static int LeadInOf(Score score)
    {
        var longest = score.Notes.Max(n => n.Length);
        return (int)(Math.Min(score.Length, longest + score.Tail) * Rate);
    }

    private void PlayBlock()
    {
        used = 0;
        pace = pace == 0 ? Tempo : pace + (Tempo - pace) * 0.03;
        block.Clear();
        foreach (var tone in sounding)
            tone.AddTo(block, 0);
        StartNotes(BlockSize * pace);
        played += BlockSize * pace;
        sounding.RemoveAll(static t => t.IsOver);
        echo?.AddTo(block);
        room?.AddTo(block);
        Brighten(block.Left, ref airLeft);
        Brighten(block.Right, ref airRight);
    }

    private static void Brighten(Span<float> side, ref Filter air)
    {
        var filter = air;
        foreach (ref var sample in side)
            sample += filter.High(sample);
        air = filter;
    }

    private void StartNotes(double span)
    {
        while (true)
        {
            for (; next < cues.Length && loopStart + cues[next].Frame < played + span; next++)
            {
                var (note, seed) = cues[next];
                var tone = new Tone(note with { Held = note.Held / pace, Until = note.Until / pace }, seed);
                tone.AddTo(block, Math.Max(0, (int)((loopStart + cues[next].Frame - played) / pace)));
                sounding.Add(tone);
            }

            if (!IsLoop || next < cues.Length)
                return;
            next = 0;
            loopStart += length;
        }
    }

    private static short ToSample(float value) => (short)MathF.Round(Math.Clamp(value, -1, 1) * short.MaxValue);

    private static void Fade(short[] samples)
    {
        var count = Math.Min(samples.Length, (int)(FadeOut * Rate) * 2);
        for (var i = 0; i < count; i++)
            samples[^(i + 1)] = (short)(samples[^(i + 1)] * (i / 2) / (count / 2));
    }

    /// <summary>A note with its start, and the seed of its random variations.</summary>
    private readonly record struct Cue(Note Note, uint Seed)
    {
        public int Frame { get; } = (int)((Note.Start + Note.Instrument.Loose * Math.Abs(new Grain(Seed * 31).Next())) * Rate);
    }
}
