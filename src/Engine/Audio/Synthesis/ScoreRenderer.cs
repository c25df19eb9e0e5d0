namespace Tovlin.Engine.Audio.Synthesis;

/// <summary>Plays a score, a piece at a time: left and right by turns, the same samples in every run.</summary>
internal sealed class ScoreRenderer
{
    /// <summary>Samples a second on each side.</summary>
    public const int Rate = 48000;

    private const int BlockSize = 1024;

    /// <summary>A sound that stops at its end is led to silence there, so that it doesn't click.</summary>
    private const double FadeOut = 0.01;

    /// <summary>What lies above is lifted: the instruments are round by nature.</summary>
    private const double Air = 3000;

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
    private double roundFrom;
    private double played;

    /// <param name="score">What is played.</param>
    /// <param name="from">The sample to begin with; notes that are held there already are left out.</param>
    /// <param name="leftOut">One of the score's optional parts that begins later; what follows it closes the gap.</param>
    /// <param name="evening">What makes the players' hands differ from another evening's.</param>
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
        airLeft.Tune(Air);
        airRight.Tune(Air);
    }

    /// <summary>Its last note is followed by the first.</summary>
    public bool IsLoop { get; set; }

    /// <summary>1 is as written. Players who have begun get there within a second or two, and stay in their key.</summary>
    public double Tempo { get; set; } = 1;

    /// <summary>How far the score has been played, in samples at the tempo that is written; a loop counts on.</summary>
    public double Place => played < gapFrom ? played : played + gap;

    public static short[] Render(Score score)
    {
        var samples = new short[(int)Math.Round(score.Length * Rate) * 2];
        var lead = score.IsLoop ? LeadOf(score) : 0;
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
    /// A loop is begun a while before its start: then its first moment already holds what rings over from its end.
    /// </summary>
    private static int LeadOf(Score score)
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
        Lift(block.Left, ref airLeft);
        Lift(block.Right, ref airRight);
    }

    private static void Lift(Span<float> side, ref Filter air)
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
            for (; next < cues.Length && roundFrom + cues[next].Frame < played + span; next++)
            {
                var (note, seed) = cues[next];
                var tone = new Tone(note with { Held = note.Held / pace, Until = note.Until / pace }, seed);
                tone.AddTo(block, Math.Max(0, (int)((roundFrom + cues[next].Frame - played) / pace)));
                sounding.Add(tone);
            }

            if (!IsLoop || next < cues.Length)
                return;
            next = 0;
            roundFrom += length;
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
        public int Frame { get; } = (int)((Note.Start + Note.Instrument.Loose * Math.Abs(new Grain(Seed * 31).Next())) * Rate);
    }
}
