/*
 * Checks the way from the text of a score to its samples: first how notes, tempo and mistakes are
 * read, then how instruments, damping, rooms and optional parts sound. Most tests write a tiny
 * score, render it and measure a stretch in which only the feature in question can make a
 * difference. The last test runs over the score files of the game and holds each to limits for
 * loudness, tone and clean ends. Samples are interleaved, so an index counts double unless one
 * side has been picked out.
 */
using Tovlin.Engine.Audio.Synthesis;

namespace Tovlin.Engine.Tests.Audio;

public class ScoreTests
{
    [Fact]
    public void Notes_get_their_times_pitches_and_strengths()
    {
        var score = ScoreReader.Read("""
            # Two bars of three beats.
            tempo 120
            bar 3
            swing 0.6
            voice a
              pitch A3
              sustain 1 0.5
            voice b
            part up: A4:0.5 C#5!0.5
            a: A4+Eb4:2 -:1 | !0.8 x:3 |
            b: up*2 -:1 |
            """);
        var notes = score.Notes.Select(n => FormattableString.Invariant($"{n.Start:0.##} {n.Held:0.##} {n.Pitch:0} {n.Strength}"));
        // At tempo 120 a beat lasts half a second, so the chord of two beats is held for 1 second
        // and the x after the rest starts at 1.5, with the pitch of its voice. The swing moves the
        // second half of a beat from 0.25 to 0.3 seconds without changing how long it is held. A
        // strength set on a note inside the part doesn't carry over into its repeat.
        Assert.Equal(
            ["0 1 440 1", "0 1 311 1", "1.5 1.5 220 0.8", "0 0.25 440 1", "0.3 0.25 554 0.5", "0.5 0.25 440 1", "0.8 0.25 554 0.5"],
            notes);
        // Six beats take 3 seconds; the remaining half second lets the last note die away.
        Assert.Equal(3.5, score.Length, 3);
    }

    /// <summary>
    /// Each score has one mistake. The first closes a bar after three beats, though none of its
    /// lines sets the length of a bar, and the fifth shows that empty lines count.
    /// </summary>
    [Theory]
    [InlineData("voice a\na: A4:3 |", "line 2")]
    [InlineData("voice a\na: H4", "\"H4\" is no note")]
    [InlineData("voice a\na: A4:long", "line 2")]
    [InlineData("a: A4", "no voice \"a\"")]
    [InlineData("voice a\n\n  colour red", "line 3")]
    [InlineData("tempo", "line 1")]
    [InlineData("voice a", "no notes")]
    public void A_mistake_in_a_score_is_reported_with_its_place(string text, string told) =>
        Assert.Contains(told, Assert.Throws<FormatException>(() => ScoreReader.Read(text)).Message);

    [Theory]
    [InlineData("string", "A2", 110)]
    [InlineData("string", "A5", 880)]
    [InlineData("string", "C6", 1046.5)]
    [InlineData("saw", "A2", 110)]
    public void Instruments_are_in_tune(string wave, string note, double expected)
    {
        // The low filter lies just above the note and weakens its overtones, which could otherwise
        // add crossings of zero and spoil the count of waves. The invariant format keeps the
        // decimal point that the reader expects.
        var score = FormattableString.Invariant($"volume 0.5\nvoice a\nwave {wave}\ndecay 6\nlow {expected * 1.2}\na: {note}");
        var samples = ScoreRenderer.Render(ScoreReader.Read(score));
        // Takes half a second of the left side, beginning 0.2 seconds after the note, when its
        // start is over.
        var settled = samples.Where((_, i) => i % 2 == 0).Skip(9600).Take(24000).Select(s => (float)s).ToArray();
        Assert.Equal(expected, MixingTests.HeightOf(settled), expected * 0.002);
    }

    [Fact]
    public void The_tempo_slows_down_at_the_end_of_a_phrase_and_of_the_piece()
    {
        var score = ScoreReader.Read("""
            phrase 2 0 0.2 0.3
            slow 4 0.5
            voice a
              sustain 1
            a: A4*12
            """);
        var starts = score.Notes.Select(n => Math.Round(n.Start, 2));
        // The first eight notes form a phrase: steps of 1.14 and 1.06 seconds at its edges and of
        // 0.94 and 0.86 in its middle, so that it still lasts 8 seconds. The last four notes would
        // start at 8, 9.14, 10.2 and 11.14 by the phrase alone; the slowing at the end delays them
        // further.
        Assert.Equal([0, 1.14, 2.2, 3.14, 4, 4.86, 5.8, 6.86, 8, 9.22, 10.5, 11.76], starts);
        // The strength follows the same curve: note 4 lies in the middle of a phrase, note 8 at
        // the beginning of one.
        Assert.True(score.Notes[4].Strength > 1.1f && score.Notes[8].Strength < 0.9f);
    }

    /// <summary>Each case is an instrument. A bright note has more of its power above 2000 hertz.</summary>
    [Theory]
    [InlineData("wave partials 1 0.5 0.3 0.2 0.1\nattack 0.05\nsustain 0.8 0.2\nswell 0.3")]
    [InlineData("wave partials 1 0.5 0.3 0.2 0.1\ndecay 2\ntouch 0.3 3000")]
    [InlineData("wave string\ndecay 2")]
    [InlineData("wave bell 2 1 0.5\ndecay 2")]
    public void A_strong_note_is_brighter_than_a_soft_one(string instrument)
    {
        var (soft, strong) = (ColourOf(0.5), ColourOf(1));
        // The colour is a share of the sound's own power, so greater volume alone would leave the
        // ratio at 1.
        Assert.InRange(strong / soft, 1.3, 30);

        // A5 has 880 hertz, so its partials from the third on, at 2640 hertz, count as bright.
        double ColourOf(double strength) => new Listening(ScoreRenderer.Render(ScoreReader.Read(
            FormattableString.Invariant($"volume 0.3\nvoice a\n{instrument}\na: A5:1!{strength}")))).Colour;
    }

    /// <summary>The instrument's body strengthens 880 hertz; the last number is the partial of the note that lies there.</summary>
    [Theory]
    [InlineData("A3", 220, 4)]
    [InlineData("D4", 293.66, 3)]
    [InlineData("A4", 440, 2)]
    [InlineData("A5", 880, 1)]
    public void The_body_of_an_instrument_changes_the_tone_of_each_note_but_not_its_loudness(string note, double pitch, int strongest)
    {
        var (with, without) = (Render("body 880\n"), Render(""));
        // Dividing by the sound without a body leaves only what the body does to each partial.
        var levels = Enumerable.Range(1, 5).Select(n => StrengthAt(n * pitch, with) / StrengthAt(n * pitch, without)).ToList();
        // For A3 the fourth partial lies at 4 × 220 = 880 hertz, so the largest ratio must be at
        // index 3.
        Assert.Equal(strongest, levels.IndexOf(levels.Max()) + 1);
        Assert.InRange(levels.Max() / levels.Min(), 2, 4);
        // Compares the root of the total power, which may differ by a tenth at most although
        // single partials change by a factor of 2 to 4.
        Assert.Equal(1, Math.Sqrt(with.Sum(v => v * v) / without.Sum(v => v * v)), 0.1);

        double[] Render(string body)
        {
            var score = $"volume 0.2\nvoice a\nwave partials 1 1 1 1 1\n{body}sustain 1 0.1\na: {note}";
            return [.. ScoreRenderer.Render(ScoreReader.Read(score)).Where((_, i) => i % 2 == 0).Select(value => (double)value)];
        }
    }

    [Fact]
    public void Legato_notes_blend_and_a_long_note_swells_and_fades()
    {
        const string flute = "volume 0.3\nvoice a\nattack 0.1\nsustain 0.8 0.1\nswell 0.4\n";
        // The dip is in decibels. Without legato, the same notes must show a clear gap, or the
        // first check would prove nothing.
        Assert.InRange(DeepestDip("legato 0.03\n"), 0, 4);
        Assert.InRange(DeepestDip(""), 6, 60);

        var note = new Loudness(ScoreRenderer.Render(ScoreReader.Read(flute + "decay 0.2\na: A4:3"))).Course.ToList();
        // The levels are a tenth of a second apart, so these are the note's loudness at 1.4
        // seconds, against 0.4 here and 2.6 in the next line.
        Assert.InRange(note[14] - note[4], 1, 4);
        Assert.InRange(note[14] - note[26], 1, 4);

        double DeepestDip(string legato)
        {
            var made = ScoreRenderer.Render(ScoreReader.Read($"{flute}{legato}a: A4:0.5 C5 A4"));
            // From 0.3 to 1.2 seconds, which takes in both changes of note, at 0.5 and 1, but
            // neither the first attack nor the last end. Each part lasts 20 milliseconds, short
            // enough to show a brief gap.
            var parts = made[(2 * 14400)..(2 * 57600)].Chunk(2 * 960);
            var levels = parts.Select(part => 10 * Math.Log10(part.Average(value => (double)value * value))).ToList();
            return levels.Max() - levels.Min();
        }
    }

    /// <summary>Compares the end of both notes with that of the second alone: if they are equal, the first has been damped.</summary>
    [Theory]
    [InlineData("E5", "F5", true)]
    [InlineData("E5", "D5", true)]
    [InlineData("E5", "F6", true)]
    [InlineData("E5", "G5", false)]
    [InlineData("E5", "E6", false)]
    public void A_ringing_note_is_damped_by_a_clashing_one(string first, string second, bool givesWay)
    {
        const string voice = "volume 0.3\nvoice a\nwave sine\ndecay 4\ndamp 0.2\na: ";
        // The rest takes the place of the first note, so the second starts at the same moment in
        // both.
        var (both, alone) = (RestOf($"{first} {second}"), RestOf($"- {second}"));
        // Even a faint remainder of the first note would change some samples, so exact equality
        // means that it is gone.
        Assert.Equal(givesWay, both.AsSpan().SequenceEqual(alone));

        // From about 0.3 seconds after the start of the second note, when the damping is over; an
        // undamped note would still ring because of its long decay.
        short[] RestOf(string notes) => ScoreRenderer.Render(ScoreReader.Read(voice + notes))[(2 * 63000)..(2 * 90000)];
    }

    [Fact]
    public void A_string_sounds_alike_each_time_that_it_is_plucked()
    {
        const int length = 48000;
        var made = ScoreRenderer.Render(ScoreReader.Read("volume 0.3\nvoice a\nwave string\ndecay 0.9\na: A3*10"));
        var samples = made.Where((_, i) => i % 2 == 0).Select(value => (double)value).ToArray();
        // Measures the fundamental in the first half of each second, one pluck at a time. The
        // spans are equally long, so their strengths can be compared.
        var levels = Enumerable.Range(0, 10).Select(i => 20 * Math.Log10(StrengthAt(220, samples.AsSpan(i * length, length / 2))));
        Assert.InRange(levels.Max() - levels.Min(), 0, 4);
    }

    /// <summary>In a natural room the frequencies of a fading clap differ by about six decibels; in a pipe a few stand out.</summary>
    [Fact]
    public void A_large_room_does_not_ring_like_a_pipe()
    {
        var clap = ScoreReader.Read("volume 0.5\nroom 2.8 3200\nvoice a\nwave noise\nattack 0.001\ndecay 0.005\nroom 1\na: x");
        // Undoes the fading: the room loses 60 decibels, a factor of 1000, in 2.8 seconds, and the
        // growing factor makes up for it. Otherwise the start of the tail would outweigh the rest.
        var even = ScoreRenderer.Render(clap).Where((_, i) => i % 2 == 0).Select((value, i) => value * Math.Pow(1000, i / 2.8 / 48000));
        // Skips the first 0.4 seconds, with the clap itself and its early echoes, and keeps the
        // next 1.4.
        var tail = even.Skip(20000).Take(67000).ToArray();
        var levels = new List<double>();
        // A tail of this length tells apart frequencies less than 1 hertz from each other, so
        // steps of 3.1 hertz give some 160 separate readings.
        for (var pitch = 300.0; pitch < 800; pitch += 3.1)
            levels.Add(20 * Math.Log10(StrengthAt(pitch, tail)));
        var middle = levels.Average();
        Assert.InRange(Math.Sqrt(levels.Average(level => (level - middle) * (level - middle))), 4, 7.5);
    }

    [Fact]
    public void Music_goes_on_without_a_gap_where_an_optional_part_is_left_out()
    {
        const string voice = "voice a\nsustain 1 0.01\na: ";
        var score = ScoreReader.Read($"maybe 2 3\n{voice} A3:4 | A5 | A5 | A4 |");
        // Four bars of 4 seconds make 16 seconds; without the optional bars 2 and 3, 8 remain.
        var (whole, without) = (new short[16 * 96000], new short[8 * 96000]);
        new ScoreRenderer(score).Fill(whole);
        var players = new ScoreRenderer(score, 0, score.Optional.Single());
        players.Fill(without);
        // The first bar must be the same in both. The last 100 moments before the seam are left
        // out, because there the following note may already matter.
        Assert.Equal(whole[..(4 * 96000 - 200)], without[..(4 * 96000 - 200)]);
        var rest = without[^(3 * 96000)..].Where((_, i) => i % 2 == 0).Select(value => (float)value).ToArray();
        // The last three seconds must hold the A4 of the fourth bar. An A5 from the bars left out
        // would give 880.
        Assert.Equal(440, MixingTests.HeightOf(rest), 0.5);
        // The place is counted in the score, not in what was played: it stands at 16 seconds after
        // only 8 seconds of samples.
        Assert.Equal(16, players.Place / ScoreRenderer.Rate, 0.1);
    }

    /// <summary>
    /// Compares the samples with a cosine and a sine of the given pitch and joins both results, so
    /// the phase of the tone doesn't matter. The sum isn't divided by the number of samples, so
    /// only spans of the same length can be compared.
    /// </summary>
    private static double StrengthAt(double pitch, ReadOnlySpan<double> samples)
    {
        var (along, across) = (0.0, 0.0);
        for (var i = 0; i < samples.Length; i++)
        {
            var (sin, cos) = Math.SinCos(Math.Tau * pitch * i / ScoreRenderer.Rate);
            (along, across) = (along + samples[i] * cos, across + samples[i] * sin);
        }

        return Math.Sqrt(along * along + across * across);
    }

    [Fact]
    public void A_tone_of_a_thousand_hertz_at_full_strength_has_a_loudness_of_zero()
    {
        // The whole-number division gives both sides the same value, since two neighbouring
        // samples belong to one moment.
        var tone = Enumerable.Range(0, 96000).Select(i => (short)(short.MaxValue * Math.Sin(i / 2 * Math.Tau * 997 / 48000)));
        Assert.Equal(0, new Loudness([.. tone]).Loudest, 0.1);
    }

    /// <summary>Sounds of metal, glass and paper. Without high frequencies they would all sound like wood.</summary>
    private static readonly HashSet<string> Bright =
    [
        "BuyCelebration", "CardFlip", "CashMultiplier", "CashSwipe", "CashWin", "CasinoChipAdd", "CasinoChipSelect", "CasinoSpin",
        "CasinoSpinFull", "DiveFind", "DiveHarpoon", "DiveRock", "Fight", "FinalPunch", "IapSuccess", "NewMessage", "Notify", "PackTear",
        "Process", "ShopOpen", "SlotsJackpot", "SlotsSpin", "SlotsWin", "Stop1", "Stop2", "Stop3", "SwipeOff", "SwipeOn", "TransportBeep",
        "Upgrade",
    ];

    /// <summary>Sounds of voices. Without breath and consonants they would sound like horns.</summary>
    private static readonly HashSet<string> Spoken = ["BlaBlaBla", "Hm", "OhMy", "Yeehaw"];

    /// <summary>
    /// The names come from the folder, so a new score file is tested without being listed here.
    /// </summary>
    public static TheoryData<string> Sounds =>
        [.. Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "assets", "sounds"), "*.score")
            .Select(file => Path.GetFileNameWithoutExtension(file))];

    /// <summary>Measures what would be unpleasant to hear: a wrong loudness, distortion, a dull sound, and clicks at either end.</summary>
    [Theory]
    [MemberData(nameof(Sounds))]
    public void Every_sound_of_the_game_is_clean(string name)
    {
        var score = ScoreReader.Read(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "assets", "sounds", name + ".score")));
        var made = ScoreRenderer.Render(score);
        var loudness = new Loudness(made);
        var isMusic = score.Length > 10;
        // Music is judged as a whole without its pauses, a short sound by its loudest fifth of a
        // second.
        if (isMusic)
            Assert.InRange(loudness.Overall, -25, -23);
        else
            Assert.InRange(loudness.Loudest, -22.2, -16);

        // A telephone's speaker has no low frequencies, and often a single speaker plays both sides.
        var listening = new Listening(made[..Math.Min(made.Length, 60 * ScoreRenderer.Rate)]);
        Assert.InRange(listening.LostOnSmallSpeaker, -1, 4.5);
        Assert.InRange(listening.LostOnOneSpeaker, -1, isMusic ? 2.5 : 2);
        // The first list that has the name decides: at least 10 % of the power for bright sounds,
        // 4 % for voices and 3 % for other music. Other short sounds have no lower limit, and 60 %
        // is the most for all.
        Assert.InRange(listening.Colour, Bright.Contains(name) ? 0.1 : Spoken.Contains(name) ? 0.04 : isMusic ? 0.03 : 0, 0.6);

        var samples = Array.ConvertAll(made, s => s / 32768.0);
        Assert.InRange(samples.Max(Math.Abs), 0.1, 0.9);
        // An average away from zero would be a constant offset, which takes up headroom and clicks
        // where the sound starts or stops.
        Assert.InRange(samples.Average(), -0.002, 0.002);

        // The end of a loop only has to fit its beginning; every other sound begins and ends in silence.
        var (first, last) = (samples[0] + samples[1], samples[^2] + samples[^1]);
        // Adds up both sides of the first and of the last moment. For a loop this difference is
        // the jump that is heard at each repeat.
        Assert.InRange(Math.Abs(first - last), 0, 0.02);
        if (!score.IsLoop)
            Assert.InRange(Math.Abs(first) + Math.Abs(last), 0, 0.01);
    }
}
