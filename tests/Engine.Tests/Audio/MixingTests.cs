/*
 * Takes samples straight from the world's mixer and checks what would reach the ear: clicks,
 * limiting, pitch, loudness, gaps and memory use. Short clips are rendered before they play, so
 * their results don't depend on timing. Music is rendered while it plays, so its tests mix in
 * small pieces and allow for moments when nothing is ready. The helpers at the end make the
 * sources, take the left side of the mix and measure its steps and pitch.
 */
using System.Threading;
using Tovlin.Engine.Audio;
using Tovlin.Engine.Audio.Synthesis;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Tests.Audio;

public sealed class MixingTests : IDisposable
{
    private const int Rate = ScoreRenderer.Rate;

    /// <summary>One steady tone at full strength.</summary>
    private const string Hum = """
        loop
        voice hum
          attack 0.01
          sustain 1
        hum: A3:4
        """;

    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void No_change_of_volume_position_or_pause_makes_a_sound_click()
    {
        var source = Play(MakeClip(Hum));
        // The steepest step of the undisturbed tone is the yardstick: a click would show as a much
        // steeper one.
        var steady = LargestStep(Mix(0.5));
        // The order counts, because each change acts on the state that the earlier ones left: the
        // sound is muted before it is unmuted and paused before it goes on, and the stop comes
        // last.
        Action[] changes =
        [
            () => source.Volume = 0.2f,
            () => source.Mute = true,
            () => source.Mute = false,
            () => source.Position = 1.2345,
            () => source.Volume = 100,
            () => world.Audio.IsPaused = true,
            () => world.Audio.IsPaused = false,
            () => source.Stop(),
        ];
        foreach (var change in changes)
        {
            change();
            Assert.InRange(LargestStep(Mix(0.2)), 0, steady * 1.35f);
        }

        // The stop has had 0.2 seconds to fade by now, so nothing may be left.
        Assert.Equal(0, Mix(0.1).Max());
    }

    [Fact]
    public void Many_loud_sounds_at_once_are_limited_and_later_ones_get_their_full_volume()
    {
        var clip = MakeClip(Hum);
        // Fourteen equal tones add up to far more than 1, so the peak stays below it only if the
        // mixer holds them back.
        var sources = Enumerable.Range(0, 14).Select(_ => Play(clip)).ToList();
        Assert.InRange(Mix(1).Max(MathF.Abs), 0.9f, 1);
        sources.ForEach(s => s.Stop());
        var quiet = Play(clip);
        quiet.Volume = 0.25f;
        // Lets the stopped tones fade and the limiter recover before the quiet tone is measured.
        // If the limiter still held back, the peak would be below 0.5.
        Mix(2);
        Assert.Equal(0.5f, Mix(0.5).Max(), 0.02f);
    }

    [Fact]
    public void Music_that_cannot_be_rendered_ends_without_harm_to_the_game()
    {
        var source = new SceneObject("source").Add<AudioSource>();
        // The missing instrument makes the rendering fail. It isn't rendered here in advance, so
        // the failure happens during playback.
        var broken = new Note(Instrument: null!, Start: 0, Held: 60, Pitch: 440, Strength: 1);
        source.Clip = new("music", new Score { Length = 60, Notes = { broken } });
        source.Play();
        // Each try mixes a little more, so playback moves on until the failure is noticed. Silence
        // alone isn't enough, as it also occurs before the first piece is ready; the source must
        // have ended too.
        Assert.True(SpinWait.SpinUntil(() => Mix(0.01).Max() == 0 && !source.IsPlaying, TimeSpan.FromSeconds(30)));
    }

    /// <summary>Sounds at the softest and the loudest volume at which the game plays them. The music has a loudness of -24.</summary>
    [Theory]
    [InlineData("CashWin", 0.15)]
    [InlineData("Fight", 0.25)]
    [InlineData("FightPunsch", 0.3)]
    [InlineData("GameFail", 0.25)]
    [InlineData("SwipeOff", 0.3)]
    [InlineData("SwipeOn", 0.3)]
    [InlineData("Yeehaw", 0.3)]
    [InlineData("PopupClose", 0.6)]
    [InlineData("Process", 0.6)]
    [InlineData("Click", 1)]
    [InlineData("BuyCelebration", 1)]
    [InlineData("LevelUp", 1)]
    [InlineData("Success", 1)]
    [InlineData("Yeehaw", 1)]
    public void Sounds_are_neither_lost_beside_the_music_nor_startlingly_loud(string name, float volume)
    {
        var clip = MakeClip(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "assets", "sounds", name + ".score")));
        var source = new SceneObject("source").Add<AudioSource>();
        (source.Clip, source.Volume) = (clip, volume);
        source.Play();
        // The buffer holds the whole clip and both sides, since the loudness is measured from
        // both. The helper that mixes returns only the left one.
        var output = new float[(int)(clip.Length * Rate) * 2];
        world.Audio.Mix(output);
        // The range reaches from 2 decibels below the music to 7.5 above it.
        Assert.InRange(new Loudness(Array.ConvertAll(output, value => (short)(value * short.MaxValue))).Loudest, -26, -16.5);
    }

    [Theory]
    [InlineData(1, 220)]
    [InlineData(1.2, 264)]
    [InlineData(0.8, 176)]
    public void Pitch_changes_the_frequency_of_a_sound(float pitch, double expected)
    {
        Play(MakeClip(Hum)).Pitch = pitch;
        // Leaves out the attack, so that only the steady tone is counted. A3 has 220 hertz, and
        // 1.2 times that is 264.
        Mix(0.1);
        Assert.Equal(expected, HeightOf(Mix(2)), 0.5);
    }

    [Theory]
    [InlineData(1.25)]
    [InlineData(0.8)]
    public void Music_keeps_its_pitch_at_another_tempo(double tempo)
    {
        // Twenty notes of 4 seconds make 80 seconds, enough for 40 seconds of listening at either
        // tempo.
        var source = PlayMusic($"sustain 1\na: {string.Concat(Enumerable.Repeat("A4:4 A3 ", 10))}");
        source.Pitch = (float)tempo;
        var heard = new List<float>();
        while (heard.Count < 40 * Rate && source.IsPlaying)
        {
            // While the next piece of this size isn't rendered yet, the position stands still. Such pauses are left out.
            var before = source.Position;
            var part = Mix(512.0 / Rate);
            if (source.Position > before)
                heard.AddRange(part);
            else
                Thread.Sleep(1);
        }

        // A fifth of a second in which one note follows the other has neither's pitch; a pause may count as one wave more.
        var heights = heard.Chunk(Rate / 5).Select(HeightOf);
        // Forty seconds hold 200 fifths. Merely playing the samples faster would turn 440 hertz
        // into 550, outside both bands. One wave more in a fifth of a second adds 5 hertz, which
        // the bands allow, and up to 20 fifths may fall on a change of note.
        Assert.InRange(heights.Count(height => height is > 433 and < 447 or > 213 and < 227), 180, 200);
        Assert.Equal(40 * tempo, source.Position, 0.5);
    }

    /// <summary>The test takes the samples much faster than they can be rendered.</summary>
    [Fact]
    public void Music_that_is_not_rendered_in_time_fades_out_before_the_pause()
    {
        PlayMusic("attack 0.1\nsustain 1\na: Bb3:60");
        var heard = new List<float>();
        var pauses = 0;
        // Goes on for at least 5 seconds of samples and until a pause has occurred, since without
        // one there would be no fade to judge.
        for (var part = Mix(256.0 / Rate); heard.Count < 5 * Rate || pauses == 0; part = Mix(256.0 / Rate))
        {
            heard.AddRange(part);
            // Silence in the first second isn't counted, because the music may not have begun yet.
            if (heard.Count > Rate && part.All(value => value == 0))
                pauses++;
        }

        // The limit is the steepest step of this tone at full strength, and of a fade that takes one call.
        Assert.InRange(LargestStep([.. heard]), 0.02f, MathF.Tau * 234 / Rate + 1f / 256);
    }

    [Fact]
    public void Looping_music_starts_again_at_its_end()
    {
        var source = PlayMusic("sustain 1\na: A4:0.5*24");
        // The music lasts 12 seconds, so looping is switched on only shortly before its end.
        while (source.Position < 11)
            Mix(512.0 / Rate);
        source.Loop = true;
        // Music that ends goes back to 0 and stays there. A position between 1 and 2 shows that it
        // has started again and moved on.
        while (source.Position is > 2 or < 1)
            Mix(512.0 / Rate);
        // The position alone doesn't prove that anything is heard, so the tone itself is awaited
        // too.
        Assert.True(SpinWait.SpinUntil(() => Mix(512.0 / Rate).Max() > 0.1f, 5000));
    }

    /// <summary>Mixing runs on the sound device's thread, which must not be held up by garbage collections.</summary>
    [Fact]
    public void Mixing_allocates_hardly_any_memory()
    {
        PlayMusic("sustain 1\na: A4:0.5*24");
        Play(MakeClip(Hum));
        var output = new float[960];
        // Counts this thread only, so what is allocated while rendering on another thread has no
        // part in it. The loop calls the mixer directly, because the helper allocates arrays of
        // its own.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
            world.Audio.Mix(output);
        // This allows 40 bytes for each of the 100 calls.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 4000);
    }

    [Fact]
    public void A_quickly_repeated_sound_rises_in_pitch_and_starts_again_after_a_pause()
    {
        var clip = new SoundClip("coin", ScoreReader.Read("climb 3 5\nvoice a\na: A4"));
        // Gives the pitch in semitones above the written note. Each call changes the clip's state
        // and the query is lazy, so it may be run through only once, in order of time.
        var heights = new[] { 0, 0.1, 0.2, 0.3, 0.4, 1 }.Select(now => 12 * Math.Log2(clip.NextTurn(now).Pitch));
        // The third quick repeat begins the climb anew, and so does the pause of 0.6 seconds
        // before the last one.
        Assert.Equal([0, 3, 5, 0, 3, 0], heights.Select(height => Math.Round(height, 2)));

        var tap = new SoundClip("tap", ScoreReader.Read("vary 0.5\nvoice a\na: A4"));
        var turns = Enumerable.Range(0, 50).Select(now => tap.NextTurn(now)).ToList();
        Assert.Equal(50, turns.Distinct().Count());
        // Half a semitone either way is a factor between 0.972 and 1.029.
        Assert.All(turns, turn => Assert.InRange(turn.Pitch, 0.97f, 1.03f));
    }

    /// <summary>The limits are for the power of all taps in one second; a single tap has a power of 1.</summary>
    [Theory]
    [InlineData(1, 0.6, 1)]
    [InlineData(3, 0.6, 1.7)]
    [InlineData(10, 0.6, 1.7)]
    public void Quickly_repeated_sounds_are_together_hardly_louder_than_slow_ones(int inSecond, double least, double most)
    {
        var tap = new SoundClip("tap", ScoreReader.Read("vary 0.5\nvoice a\na: A4"));
        var turns = Enumerable.Range(0, 5 * inSecond).Select(i => tap.NextTurn((double)i / inSecond).Volume).ToList();
        Assert.Equal(1, turns[0], 0.13f);
        // Only the last of the five seconds counts, when the volume has settled. Ten taps at full
        // volume would have a power of 10, so each has to become much softer.
        Assert.InRange(turns.TakeLast(inSecond).Sum(volume => volume * volume), least, most);
    }

    private static SoundClip MakeClip(string score)
    {
        var clip = new SoundClip("test", ScoreReader.Read(score));
        // With all samples made beforehand, a mix never has to wait for them.
        clip.Render();
        return clip;
    }

    private static AudioSource Play(SoundClip clip)
    {
        // Looping keeps a short tone sounding for as long as a test listens.
        var source = new SceneObject("source").Add<AudioSource>();
        (source.Clip, source.Loop) = (clip, true);
        source.Play();
        return source;
    }

    private static AudioSource PlayMusic(string voice)
    {
        var source = new SceneObject("source").Add<AudioSource>();
        // The clip isn't rendered here, so the first mixes may be silent.
        source.Clip = new("music", ScoreReader.Read($"voice a\n{voice}"));
        source.Play();
        return source;
    }

    /// <summary>Mixes the next samples and returns those of the left side.</summary>
    private float[] Mix(double seconds)
    {
        var output = new float[(int)(seconds * Rate) * 2];
        world.Audio.Mix(output);
        return [.. output.Where((_, i) => i % 2 == 0)];
    }

    /// <summary>
    /// Sees only steps within one array. To check the seams between several mixes, join them first.
    /// </summary>
    private static float LargestStep(float[] samples) => samples.Zip(samples.Skip(1), (a, b) => Math.Abs(a - b)).Max();

    /// <summary>Returns the pitch in hertz, from how often the wave rises through zero.</summary>
    internal static double HeightOf(float[] samples)
    {
        // Only rises count, so each wave is counted once. Between the first and the last lie as
        // many waves as there are rises less one: 441 rises over 48,000 samples give 440 hertz. At
        // least two rises are needed.
        var rises = Enumerable.Range(1, samples.Length - 1).Where(i => samples[i - 1] < 0 && samples[i] >= 0).ToList();
        return (rises.Count - 1) * (double)Rate / (rises[^1] - rises[0]);
    }
}
