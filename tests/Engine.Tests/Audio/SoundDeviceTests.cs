using System.Threading;
using SDL;
using Tovlin.Engine.Audio;
using Tovlin.Engine.Audio.Synthesis;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Timing;
using static SDL.SDL3;

namespace Tovlin.Engine.Tests.Audio;

/// <summary>SDL damages memory if two threads use its windows and its sound at once, so tests of the two take turns.</summary>
[Collection("SDL")]
public class SoundDeviceTests
{
    private static bool IsOpen => SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO) != 0;

    /// <summary>The number of samples that the device asks for at a time.</summary>
    private static unsafe int Portion
    {
        get
        {
            SDL_AudioSpec format;
            int samples;
            Assert.True(SDL_GetAudioDeviceFormat(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &samples));
            return samples;
        }
    }

    /// <summary>With the driver "none" the machine has no sound until the player comes back.</summary>
    [Theory]
    [InlineData("dummy")]
    [InlineData("none")]
    public void The_sound_device_is_closed_while_the_game_has_no_focus_and_then_plays_on(string driver)
    {
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, driver);
        using var world = new World(new() { IsManual = false });
        var source = new SceneObject("source").Add<AudioSource>();
        (source.Clip, source.Loop) = (new("hum", ScoreReader.Read("voice a\nsustain 1\na: A3:4")), true);
        source.Play();
        Assert.Equal(driver == "dummy", IsOpen);

        world.Life.SetFocus(false);
        Assert.False(IsOpen);

        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy");
        var before = source.Position;
        world.Life.SetFocus(true);
        Assert.True(IsOpen);
        Assert.True(SpinWait.SpinUntil(() => source.Position > before, 5000));
    }

    [Fact]
    public void A_game_without_focus_opens_no_device_and_only_one_later()
    {
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy");
        using var world = new World(new() { IsManual = false });
        world.Life.SetFocus(false);
        new SceneObject("source").Add<AudioSource>().PlayOnce(new("hum", ScoreReader.Read("voice a\na: A3:4")));
        Assert.False(IsOpen);

        world.Life.SetFocus(true);
        Assert.True(IsOpen);
        world.Life.SetFocus(false);
        Assert.False(IsOpen);
    }

    /// <summary>The device holds two portions of 480 samples, which last 20 ms. Gaps 11 seconds apart are too rare to matter.</summary>
    [Theory]
    [InlineData(19, 480)]
    [InlineData(39, 960)]
    [InlineData(500, 1920)]
    [InlineData(11000, 480)]
    public void A_sound_device_that_runs_out_of_samples_gets_larger_portions(int milliseconds, int expected)
    {
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy");
        SDL_SetHint(SDL_HINT_AUDIO_DUMMY_TIMESCALE, "0.01");
        var clock = new CallClock(TimeSpan.FromMilliseconds(milliseconds));
        using var world = new World(new() { IsManual = false, Clock = clock });
        new SceneObject("source").Add<AudioSource>().PlayOnce(new("hum", ScoreReader.Read("voice a\na: A3:4")));
        Assert.Equal(480, Portion);

        for (var calls = 300; calls <= 1200; calls += 300)
        {
            Assert.True(SpinWait.SpinUntil(() => clock.Calls > calls, 30000));
            world.Step();
        }

        Assert.Equal(expected, Portion);
    }

    /// <summary>Goes on by a fixed time whenever it is read. Only the device reads it, once in each call.</summary>
    private sealed class CallClock(TimeSpan pause) : IDeviceClock
    {
        private volatile int calls;

        public int Calls => calls;

        public TimeSpan Uptime => ++calls * pause;

        public DateTime UtcNow => default;

        public TimeZoneInfo Zone => TimeZoneInfo.Utc;

        public void Tick(double seconds)
        {
        }
    }
}
