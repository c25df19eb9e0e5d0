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

    /// <summary>Where the part that is left out begins, in samples.</summary>
    private readonly double gapStart = double.PositiveInfinity;

    /// <summary>The length of the part that is left out, in samples.</summary>
    private readonly double gap;
    private Filter brightLeft;
    private Filter brightRight;
    private int nextCue;

    /// <summary>How many samples of the current block have been handed out.</summary>
    private int usedSamples = BlockSize;

    /// <summary>The current speed, which follows <see cref="Tempo"/> slowly.</summary>
    private double tempo;

    /// <summary>The sample at which the current round of a loop has started.</summary>
    private double loopStart;

    /// <summary>How many samples have been played, at the written tempo. The part that is left out doesn't count.</summary>
    private double played;

    /// <param name="score">The score to play.</param>
    /// <param name="from">The sample to begin with. Notes that started earlier are left out.</param>
    /// <param name="leftOut">A part of the score to leave out, in seconds. It must begin after <paramref name="from"/>.</param>
    /// <param name="seed">Seeds the small variations of the musicians, so that two performances differ.</param>
    public ScoreRenderer(Score score, double from = 0, (double Start, double End)? leftOut = null, uint seed = 0)
    {
        this.score = score;
        IEnumerable<Cue> all = score.Notes.Select((note, i) => new Cue(note, (uint)i + 1 + seed));
        if (leftOut is var (start, end))
        {
            (gapStart, gap) = (start * Rate, (end - start) * Rate);
            all = all.Where(c => c.Note.Start < start || c.Note.Start >= end)
                .Select(c => c.Note.Start < start ? c : new(c.Note with { Start = c.Note.Start - (end - start) }, c.Seed));
        }

        cues = [.. all.OrderBy(c => c.FirstSample)];
        nextCue = Array.FindIndex(cues, cue => cue.FirstSample >= from);
        if (nextCue < 0)
            nextCue = cues.Length;
        played = from;
        length = Math.Round(score.Length * Rate);
        echo = score.EchoTime > 0 ? new(score.EchoTime, score.EchoFeedback) : null;
        room = score.RoomTime > 0 ? new(score.RoomTime, score.RoomTone) : null;
        brightLeft.Tune(BrightFrom);
        brightRight.Tune(BrightFrom);
    }

    /// <summary>Whether the first note follows the last.</summary>
    public bool IsLoop { get; set; }

    /// <summary>The speed; 1 is as written. A change takes a second or two, and the pitch stays.</summary>
    public double Tempo { get; set; } = 1;

    /// <summary>How far the score has been played, in samples at its written tempo. In a loop it keeps counting.</summary>
    public double Place => played < gapStart ? played : played + gap;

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
        for (var i = 0; i < samples.Length; i += 2, usedSamples++)
        {
            if (usedSamples == BlockSize)
                PlayBlock();
            samples[i] = ToSample(block.Left[usedSamples] * score.Volume);
            samples[i + 1] = ToSample(block.Right[usedSamples] * score.Volume);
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

    /// <summary>Renders the next block of samples.</summary>
    private void PlayBlock()
    {
        usedSamples = 0;
        tempo = tempo == 0 ? Tempo : tempo + (Tempo - tempo) * 0.03;
        block.Clear();
        foreach (var tone in sounding)
            tone.AddTo(block, 0);
        StartNotes(BlockSize * tempo);
        played += BlockSize * tempo;
        sounding.RemoveAll(static t => t.IsOver);
        echo?.AddTo(block);
        room?.AddTo(block);
        Brighten(block.Left, ref brightLeft);
        Brighten(block.Right, ref brightRight);
    }

    private static void Brighten(Span<float> side, ref Filter bright)
    {
        var filter = bright;
        foreach (ref var sample in side)
            sample += filter.High(sample);
        bright = filter;
    }

    /// <summary>Starts the notes that begin within the next samples.</summary>
    /// <param name="span">The length of these samples at the written tempo.</param>
    private void StartNotes(double span)
    {
        while (true)
        {
            for (; nextCue < cues.Length && loopStart + cues[nextCue].FirstSample < played + span; nextCue++)
            {
                var (note, seed) = cues[nextCue];
                var tone = new Tone(note with { Held = note.Held / tempo, Until = note.Until / tempo }, seed);
                tone.AddTo(block, Math.Max(0, (int)((loopStart + cues[nextCue].FirstSample - played) / tempo)));
                sounding.Add(tone);
            }

            if (!IsLoop || nextCue < cues.Length)
                return;
            nextCue = 0;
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
        /// <summary>The sample at which the note starts: by chance a little late, as a person plays.</summary>
        public int FirstSample { get; } = (int)((Note.Start + Note.Instrument.Loose * Math.Abs(new Grain(Seed * 31).Next())) * Rate);
    }
}
