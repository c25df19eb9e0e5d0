using System.Threading;
using SDL;
using Tovlin.Engine.Audio;
using Tovlin.Engine.Audio.Synthesis;
using Tovlin.Engine.Scenes;
using static SDL.SDL3;

namespace Tovlin.Engine.Tests.Audio;

public class SoundDeviceTests
{
    private static bool IsOpen => SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO) != 0;

    /// <summary>The second machine has no sound before the player comes back.</summary>
    [Theory]
    [InlineData("dummy")]
    [InlineData("none")]
    public void A_game_that_is_left_alone_gives_the_device_back_and_then_plays_on(string driver)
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
}
