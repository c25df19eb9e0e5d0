using System.Runtime.CompilerServices;
using Tovlin.Engine.Windowing;

namespace Tovlin.Engine.Tests.Windowing;

public class HousekeeperTests
{
    [Fact]
    public void Memory_is_returned_in_a_calm_frame_after_the_start_and_then_every_two_minutes()
    {
        using var world = new World();
        var housekeeper = new Housekeeper();
        var closedWindow = Leave();
        world.StayLively();
        Assert.False(housekeeper.AfterFrame(world, 3));

        world.Step(1);
        Assert.True(housekeeper.AfterFrame(world, 1));
        Assert.False(closedWindow.IsAlive);
        Assert.False(housekeeper.AfterFrame(world, 119));
        Assert.True(housekeeper.AfterFrame(world, 1));

        // The array is so large that quick collections pass it over. It has a method of its own, so that no local variable keeps it alive.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference Leave()
        {
            var window = new byte[100_000];
            return new(window);
        }
    }
}
