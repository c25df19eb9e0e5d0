/*
 * Checks that world.Tap acts like a player's finger: it refuses a button that can't be reached and
 * says why, and it waits for one that is about to be free. The scenes are built from Stage boxes,
 * which catch the pointer and so can cover each other. Tap lets the world's time pass while it
 * waits, which is what drives the delays in the second test.
 */
using Tovlin.Engine.Headless;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Tests.Input;
using Tovlin.Engine.Timing;
using Tovlin.Engine.Widgets;

namespace Tovlin.Engine.Tests.Headless;

public sealed class HandTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Each case spoils the tap on "Shop/Buy" in one way and gives a part of the message that has
    /// to name the cause.
    /// </summary>
    public static TheoryData<string, Action<SceneObject>, string> Hindrances => new()
    {
        { "gone", shop => shop.Find("Buy")!.Destroy(), "there is no \"Shop/Buy\" in the scene" },
        { "covered", _ => Stage.Box("Veil", 0, 0, 2000, 2000), "Shop/Buy is covered by Veil" },
        { "hidden", shop => shop.SetActive(false), "Shop/Buy is hidden, because Shop is switched off" },
        { "outside", shop => shop.Placement.AnchoredPosition = new(0, 1000), "outside the screen" },
        { "disabled", shop => shop.Find("Buy")!.Get<Button>()!.Interactable = false, "Shop/Buy is disabled" },
        { "touch off", shop => shop.World.Input.Enabled = false, "touch is switched off" },
    };

    [Theory]
    [MemberData(nameof(Hindrances))]
    public void A_tap_that_no_player_could_do_says_why(string name, Action<SceneObject> hinder, string reason)
    {
        var shop = Stage.Box("Shop", 0, 0, 500, 500);
        Stage.Box("Buy", 0, 0, 100, 100, shop).Add<Button>();
        hinder(shop);
        var error = Assert.Throws<InvalidOperationException>(() => world.Tap("Shop/Buy"));
        Assert.True(error.Message.Contains(reason), $"{name}: {error.Message}");
    }

    [Fact]
    public void A_tap_waits_until_the_object_is_uncovered_and_skips_hidden_ones_of_that_name()
    {
        var taps = 0;
        var hidden = Stage.Box("Old", 0, 0, 100, 100);
        Stage.Box("Close", 0, 0, 100, 100, hidden).Add<Button>();
        hidden.SetActive(false);
        var veil = Stage.Box("Veil", 0, 0, 2000, 2000);

        async Task Open()
        {
            await Flow.Delay(300);
            Stage.Box("Close", 0, 0, 100, 100).Add<Button>().Clicked += () => taps++;
            // The new button was added last and lies above the veil. The veil has to go back on
            // top, or the tap would succeed after 0.3 seconds.
            veil.MoveLast();
            await Flow.Delay(300);
            veil.Destroy();
        }

        Open().Forget();
        world.Tap("Close");
        Assert.Equal(1, taps);
        // Two delays of 300 milliseconds pass before the veil is gone; the remaining 0.2 seconds
        // leave room for the tap itself.
        Assert.InRange(world.Clock.Elapsed, 0.6, 0.8);
    }
}
