/*
 * Checks how an audio source moves through its clip as the world's time runs, without looking at
 * samples. Each test drives the same source, which holds a clip of 10 seconds, and reads its
 * position and playing state. The world is disposed after each test.
 */
using Tovlin.Engine.Audio;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Tests.Audio;

public sealed class AudioSourceTests : IDisposable
{
    private readonly World world = new();
    private readonly AudioSource source = new SceneObject("music").Add<AudioSource>();

    public AudioSourceTests() => source.Clip = new("song", 10);

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_clip_plays_from_its_position_and_stops_at_its_end()
    {
        source.Position = 4;
        source.Play();
        source.Pitch = 2;
        // One second at double pitch moves the position from 4 to 6.
        world.Run(1);
        Assert.Equal(6, source.Position, 3);
        source.Mute = true;
        source.Position = 9;
        // Muting doesn't hold the position: 0.4 seconds lead from 9 to 9.8, and the next 0.2 pass
        // the end, which resets it to 0.
        world.Run(0.4);
        Assert.True(source.IsPlaying);
        world.Run(0.2);
        Assert.Equal((false, 0), (source.IsPlaying, source.Position));
    }

    [Fact]
    public void A_looping_clip_repeats_until_it_is_stopped_or_replaced()
    {
        source.Loop = true;
        source.Play();
        // Two whole rounds of 10 seconds leave 5.
        world.Run(25);
        Assert.Equal(5, source.Position, 3);
        source.Clip = new("other", 3);
        Assert.Equal((false, 0), (source.IsPlaying, source.Position));

        // A position beyond the end is cut to the clip's length.
        source.Position = 99;
        Assert.Equal(3, source.Position);
        source.Play();
        source.Stop();
        Assert.Equal((false, 0), (source.IsPlaying, source.Position));
    }

    [Fact]
    public void Nothing_plays_while_paused_or_without_a_clip_or_on_a_destroyed_object()
    {
        source.Play();
        world.Audio.IsPaused = true;
        world.Run(3);
        world.Audio.IsPaused = false;
        // Lost focus holds the position just as the pause does.
        world.Life.SetFocus(false);
        world.Run(3);
        Assert.Equal((true, 0), (source.IsPlaying, source.Position));

        source.Object.Destroy();
        source.Play();
        source.PlayOnce(source.Clip);
        source.Stop();
        Assert.False(source.IsPlaying);

        var empty = new SceneObject("empty").Add<AudioSource>();
        empty.Play();
        Assert.False(empty.IsPlaying);
    }
}
