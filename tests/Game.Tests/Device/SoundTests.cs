/*
 * Checks sound effects and music against the tools that play them, in a game whose time moves only
 * when a test runs it. Sounds come from a pool of tools and the music has one of its own, which
 * the Music property finds by name. The constructor loads an empty save, and a test then plays
 * something, runs the world and reads the clip, position, volume or pitch. Tests about timing
 * first call UseShortPieces, which turns every address into a clip of three seconds.
 */
using Tovlin.Engine.Audio;

namespace Tovlin.Game.Tests.Device;

public sealed class SoundTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test, so no sound carries over from one
    /// test to another.
    /// </summary>
    private readonly FrameOfGame game = new();
    private readonly SoundService sounds;
    private readonly MusicService music;

    public SoundTests()
    {
        (sounds, music) = (game.Context.Services.Sound, game.Context.Services.Music);
        // The services take their settings from the loading event, so a test may call Load again
        // with other data.
        Load(new());
    }

    /// <summary>The tool that plays the music. The other tools belong to a pool.</summary>
    private AudioTool Music => Tools.Single(tool => tool.Object.Name.StartsWith("Music", StringComparison.Ordinal));

    /// <summary>
    /// Inactive tools are included so that tools which are switched off can be found as well.
    /// </summary>
    private IEnumerable<AudioTool> Tools => game.World.Registry.FindAll<AudioTool>(includeInactive: true);

    /// <summary>
    /// Counts the music too, so a test that expects a number of sounds must not have music playing.
    /// </summary>
    private int Heard => Tools.Count(tool => tool.IsPlaying);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Ten_sounds_play_at_once_and_further_ones_are_dropped()
    {
        // The names come from the constants of the game, so the clips exist. The test uses index
        // 11 and needs at least twelve of them.
        var names = typeof(TVAudioPaths.UIGroup).GetFields().Select(field => (string)field.GetValue(null)!).ToList();
        // Eleven different names are used, so the rule against quick repeats cannot be the reason
        // why one is dropped.
        foreach (var name in names.Take(11))
            sounds.Play(name);
        Assert.Equal(10, Heard);

        game.World.Run(5);
        Assert.Equal(0, Heard);
        // A sound that has ended must give its tool back, or this one would find no place.
        sounds.Play(names[11]);
        Assert.Equal(1, Heard);
    }

    /// <summary>
    /// The limit lies between the two gaps: after 0.03 seconds the second sound is dropped, after
    /// 0.06 it is heard.
    /// </summary>
    [Theory]
    [InlineData(0.03, 1)]
    [InlineData(0.06, 2)]
    public void The_same_sound_does_not_play_twice_within_a_moment(double gap, int heard)
    {
        sounds.Play("LevelUp");
        game.World.Step(gap);
        sounds.Play("LevelUp");
        Assert.Equal(heard, Heard);
    }

    [Fact]
    public void Unknown_sounds_are_logged_and_do_not_block_others()
    {
        // Twenty is twice the number of sounds that can play at once. If an unknown name kept its
        // place, none would be left for the real one.
        for (var i = 0; i < 20; i++)
            sounds.Play($"nothing {i}");
        game.World.Step();
        sounds.Play("Click");
        Assert.Equal(1, Heard);
        Assert.Contains(game.Lines, line => line.Text == "AudioClip not found: nothing 19");
    }

    [Fact]
    public void Muted_sounds_are_dropped_and_muted_music_goes_on_silently()
    {
        Load(new() { Settings = { MuteSound = true, MuteMusic = true } });
        sounds.Play("LevelUp");
        Assert.Equal(0, Heard);

        game.Api.Audio.PlayTracks(new() { Path = "track1" });
        game.World.Run(2);
        Assert.True(Music.IsPlaying && Music.Source.Mute);
        // The saved object starts out empty, so the two flags can only come from the services.
        var saved = new PersistentData();
        game.Context.Events.SaveLoad.BeforeDataSave!(saved);
        Assert.True(saved.Settings is { MuteMusic: true, MuteSound: true });

        music.SetMute(false);
        Assert.False(Music.Source.Mute);
        // The position shows that the music ran on while muted. Had it started at the moment of
        // unmuting, it would be near zero.
        Assert.InRange(Music.Source.Position, 1.5, 2);
    }

    [Fact]
    public void Pieces_of_music_play_in_turn_and_start_again()
    {
        UseShortPieces();
        music.Play([new("a", new()), new("b", new())]);
        // The music is looked at after 1, 5 and 9 seconds. With pieces of three seconds this shows
        // a, then b, then a again.
        Assert.Equal(["a", "b", "a"], PiecesOf(3, seconds: 4));
    }

    [Fact]
    public void In_an_hour_all_the_music_is_heard_and_the_money_gun_has_its_own()
    {
        // The real configuration is put into the static data before Init, so that the audio starts
        // with the actual programme.
        var config = game.Context.StaticData.Music.Config = game.World.Resources.Config<MusicConfig>("MusicConfig")!;
        game.Api.Audio.Init(game.Context);
        game.Api.Audio.PlayGameMusics();
        var heard = new List<string>();
        for (var second = 0; second < 60 * 60; second++)
        {
            game.World.Run(1, 0.25);
            // A name is noted only when it changes, so the list shows the order of the pieces and
            // not how long they lasted.
            if (heard.LastOrDefault() != Music.ClipName)
                heard.Add(Music.ClipName);
        }

        Assert.InRange(heard.Distinct().Count(), 4, 99);
        var programme = config.MainWindow;
        // One entry more than the programme is compared, which shows that it begins again with its
        // first piece.
        Assert.Equal([.. programme.Select(piece => piece.Path), heard[0]], heard.Take(programme.Count + 1));

        game.Api.Audio.PlayMoneyGunTrack();
        game.World.Run(1);
        Assert.DoesNotContain(Music.ClipName, heard);

        game.Api.Audio.PlayGameMusics();
        game.World.Run(1);
        // Going back to the game's music starts the programme from its beginning and not where it
        // was left.
        Assert.Equal(programme[0].Path, Music.ClipName);
    }

    [Fact]
    public void A_caller_can_stop_a_sound_with_its_own_tool()
    {
        // This tool belongs to the caller, who can therefore stop it directly. Heard is 0
        // afterwards, so the spin did not use a second tool from the pool.
        var reels = new AudioToolFactory().Create("reels");
        game.Api.Audio.PlaySlotsSpin(reels);
        game.World.Run(0.5);
        Assert.True(reels.IsPlaying);
        reels.Stop();
        Assert.Equal(0, Heard);
    }

    [Fact]
    public void New_music_replaces_the_old_piece_and_its_list()
    {
        UseShortPieces();
        music.Play([new("a", new() { Volume = 1, FadeTime = 0.2f }), new("b", new())]);
        game.World.Run(0.5);
        music.Play(new Track("c", new() { Loop = true, Volume = 0.5f }));
        // The old piece fades for 0.2 seconds. After 0.15 it is still the one playing, but at a
        // volume between full and silent.
        game.World.Run(0.15);
        Assert.Equal("a", Music.ClipName);
        Assert.InRange(Music.Source.Volume, 0.01f, 0.99f);
        // Samples over nine seconds go far beyond one piece of three seconds, so "b" from the old
        // list would show up if that list were still in use.
        Assert.Equal(["c", "c", "c"], PiecesOf(3, seconds: 4));
        Assert.Equal(0.5f, Music.Source.Volume);
    }

    [Fact]
    public void Music_gets_softer_and_returns_to_its_own_volume()
    {
        UseShortPieces();
        music.Play(new Track("a", new() { Loop = true, Volume = 0.6f }));
        game.World.Run(0.5);
        music.Fade(0.1f).Forget();
        game.World.Run(0.5);
        // A second Fade while the music is already soft has no effect: the volume stays at 0.1,
        // and UnFade still returns to the 0.6 of the track.
        music.Fade(0).Forget();
        game.World.Run(1.5);
        Assert.Equal(0.1f, Music.Source.Volume, 3);
        music.UnFade().Forget();
        game.World.Run(1.5);
        Assert.Equal(0.6f, Music.Source.Volume, 3);
    }

    [Fact]
    public void The_tempo_of_the_music_follows_the_speed_of_time()
    {
        UseShortPieces();
        // The speed changes before any music plays, so the new piece has to pick up the current
        // state when it starts. The later change to Pause reaches the playing piece at once,
        // without a step of the world.
        game.Context.Events.TimeManagement.TimeStateChanged.OnNext(TimeState.SpeedUp);
        music.Play(new Track("a", new()));
        game.World.Run(0.5);
        Assert.Equal(1.2f, Music.Source.Pitch);
        game.Context.Events.TimeManagement.TimeStateChanged.OnNext(TimeState.Pause);
        Assert.Equal(0.8f, Music.Source.Pitch);
    }

    [Fact]
    public void A_sound_with_several_clips_never_repeats_one_at_once()
    {
        var table = new SoundAssetReferences { Sounds = { new() { Key = "step", Clips = ["Click", "Process", "Stop1"] } } };
        // Zipping the list with itself shifted by one pairs each clip with the next, so a pair of
        // equals is a direct repeat. Fifty draws leave ample room for all three clips to appear.
        var played = Enumerable.Range(0, 50).Select(_ => table.GetClip("step").Result!.Name).ToList();
        Assert.Equal(3, played.Distinct().Count());
        Assert.DoesNotContain(played.Zip(played.Skip(1)), pair => pair.First == pair.Second);
    }

    [Fact]
    public void A_single_piece_starts_again_when_it_is_requested_again_and_then_ends()
    {
        UseShortPieces();
        for (var round = 0; round < 2; round++)
        {
            game.Api.Audio.PlayTracks(new() { Path = "a" });
            game.World.Run(2);
            // In the second round the position is again just under 2. Had the request been
            // ignored, the piece would have reached its end at 3 seconds.
            Assert.InRange(Music.Source.Position, 1.5, 2);
        }

        // Four seconds after the last start the clip of three seconds is over, and a single piece
        // does not begin again.
        game.World.Run(2);
        Assert.False(Music.IsPlaying);
    }

    [Fact]
    public void A_sound_that_is_not_preloaded_is_loaded_when_it_is_first_played()
    {
        var table =
            new SoundAssetReferences { AddressableSounds = { new() { Key = "far", Clips = { new() { Reference = new("Click") } } } } };
        // The task is kept and checked after the world has run, because the clip is loaded only on
        // this request.
        var clip = table.GetClip("far");
        game.World.Run(0.2);
        Assert.True(clip is { IsCompletedSuccessfully: true, Result.Name: "Click" });
    }

    private void Load(PersistentData data)
    {
        game.Context.Events.SaveLoad.AfterDataLoaded!(data);
        game.World.Run(0.2);
    }

    /// <summary>
    /// Replaces the loader of the world, so it must be called before the first piece is requested.
    /// The clip takes the address as its name, which is what ClipName is compared with.
    /// </summary>
    private void UseShortPieces() => game.World.Assets.Loader = (address, _) => Task.FromResult<object?>(new SoundClip(address, 3));

    /// <summary>
    /// Moves the game on and notes the current piece each time. The first look comes after one
    /// second, well inside the first piece, and the later ones follow at the given distance.
    /// </summary>
    private List<string> PiecesOf(int count, double seconds)
    {
        var heard = new List<string>();
        for (var i = 0; i < count; i++)
        {
            game.World.Run(i == 0 ? 1 : seconds);
            heard.Add(Music.ClipName);
        }

        return heard;
    }
}
