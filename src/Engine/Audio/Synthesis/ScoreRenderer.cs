namespace Tovlin.Engine.Audio.Synthesis;

/// <summary>Turns a score into samples: left and right by turns.</summary>
internal static class ScoreRenderer
{
    public const int Rate = 48000;

    private const int BlockSize = 1024;

    /// <summary>A sound that stops at its end is led to silence there, so that it doesn't click.</summary>
    private const double FadeOut = 0.01;

    public static int FramesOf(Score score) => (int)Math.Round(score.Length * Rate);

    public static short[] Render(Score score)
    {
        var frames = FramesOf(score);
        var samples = new short[frames * 2];
        var notes = Place(score);

        // A loop is begun a while before its start: then its first moment already holds what rings over from its end.
        var lead = score.IsLoop ? (int)((notes.Max(n => n.Note.Instrument.LengthOf(n.Note.Held)) + score.Tail) * Rate) : 0;
        lead = Math.Min(lead, frames);
        if (lead > 0)
            notes = [.. notes.Where(n => n.Frame >= frames - lead).Select(n => n with { Frame = n.Frame - frames }), .. notes];

        var (block, next) = (new Block(BlockSize), 0);
        var (echo, room) = (score.EchoTime > 0 ? new Echo(score.EchoTime, score.EchoFeedback) : null, score.RoomTime > 0 ? new Room(score.RoomTime, score.RoomTone) : null);
        var sounding = new List<Tone>();
        for (var at = -lead; at < frames; at += BlockSize)
        {
            block.Clear();
            foreach (var tone in sounding)
                tone.AddTo(block, 0);
            for (; next < notes.Count && notes[next].Frame < at + BlockSize; next++)
            {
                var tone = new Tone(notes[next].Note, notes[next].Seed);
                tone.AddTo(block, Math.Max(0, notes[next].Frame - at));
                sounding.Add(tone);
            }

            sounding.RemoveAll(t => t.IsOver);
            echo?.AddTo(block);
            room?.AddTo(block);
            Store(block, samples, at, score.Volume);
        }

        if (!score.IsLoop)
            Fade(samples);
        return samples;
    }

    private static List<(int Frame, uint Seed, Note Note)> Place(Score score)
    {
        var placed = new List<(int Frame, uint Seed, Note Note)>();
        foreach (var note in score.Notes)
        {
            var seed = (uint)placed.Count + 1;
            var late = note.Instrument.Loose * Math.Abs(new Grain(seed * 31).Next());
            placed.Add(((int)((note.Start + late) * Rate), seed, note));
        }

        placed.Sort((a, b) => (a.Frame, a.Seed).CompareTo((b.Frame, b.Seed)));
        return placed;
    }

    private static void Store(Block block, short[] samples, int at, float volume)
    {
        for (var i = Math.Max(0, -at); i < BlockSize && at + i < samples.Length / 2; i++)
        {
            samples[2 * (at + i)] = ToSample(block.Left[i] * volume);
            samples[2 * (at + i) + 1] = ToSample(block.Right[i] * volume);
        }
    }

    private static short ToSample(float value) => (short)MathF.Round(Math.Clamp(value, -1, 1) * short.MaxValue);

    private static void Fade(short[] samples)
    {
        var count = Math.Min(samples.Length, (int)(FadeOut * Rate) * 2);
        for (var i = 0; i < count; i++)
            samples[^(i + 1)] = (short)(samples[^(i + 1)] * (i / 2) / (count / 2));
    }
}
