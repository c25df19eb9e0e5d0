using SDL;
using Tovlin.Engine.Windowing;

namespace Tovlin.Engine.Tests.Windowing;

public class KeyMapTests
{
    /// <summary>The player may let go of the modifier keys first. Then the system reports the release without them.</summary>
    [Theory]
    [InlineData(SDL_Keymod.SDL_KMOD_NONE)]
    [InlineData(SDL_Keymod.SDL_KMOD_LCTRL)]
    [InlineData(SDL_Keymod.SDL_KMOD_LCTRL | SDL_Keymod.SDL_KMOD_LSHIFT)]
    [InlineData(SDL_Keymod.SDL_KMOD_RGUI)]
    public void No_key_stays_held_after_its_release(SDL_Keymod held) =>
        Assert.All(Enum.GetValues<SDL_Keycode>(), key => Assert.Contains(KeyMap.Find(key, held), KeyMap.FindReleased(key)));
}
