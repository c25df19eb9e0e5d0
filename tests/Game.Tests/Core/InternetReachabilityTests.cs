/*
 * Checks how the service decides whether the internet can be reached, from the device alone or by
 * asking a page, and how often it reports this. The service is static, so each test makes its own
 * world and sets the device before the first check.
 */
using R3;
using Tovlin.Core.Utils.Internet;

namespace Tovlin.Game.Tests.Core;

public sealed class InternetReachabilityTests
{
    [Theory]
    [InlineData(false, "", false, 0)]
    [InlineData(true, "", true, 1)]
    [InlineData(true, "http://127.0.0.1:1/", false, 1)]
    public void The_system_decides_about_the_connection_unless_a_page_is_set(bool hasNetwork, string page, bool isReachable, int messages)
    {
        using var world = new World();
        world.Device.ForcedOnline = hasNetwork;
        // Every request gets a 503. Without a page the result must still be true, so the web has
        // no say there.
        world.Web.Responder = _ => new(503);
        var heard = new List<bool>();
        using var listening = MessageBus.Receive<InternetReachabilityMessage>().Subscribe(message => heard.Add(message.Reachable));
        InternetReachabilityService.Address = page;

        InternetReachabilityService.CheckConnection();
        // Checked twice in a row, yet at most one message may be heard. Without a network there is
        // none.
        InternetReachabilityService.CheckConnection();
        // Before the world runs, the answer comes from the device alone. In the third case it is
        // true here and turns false once the page has failed.
        Assert.Equal(hasNetwork, InternetReachabilityService.IsReachable);

        world.Run(1);
        Assert.Equal(isReachable, InternetReachabilityService.IsReachable);
        Assert.Equal(Enumerable.Repeat(isReachable, messages), heard);
    }

    [Fact]
    public void The_automatic_check_runs_once_per_interval()
    {
        using var world = new World();
        world.Device.ForcedOnline = false;
        InternetReachabilityService.SetAutoCheckConnection(true, 5);
        // Setting the same interval again must leave the check working as after one call.
        InternetReachabilityService.SetAutoCheckConnection(true, 5);
        world.Device.ForcedOnline = true;
        Pass(4);
        // The network is back, but only 4 of the 5 seconds have passed, so the old answer stands.
        // Two more seconds pass the limit.
        Assert.False(InternetReachabilityService.IsReachable);
        Pass(2);
        Assert.True(InternetReachabilityService.IsReachable);

        void Pass(int seconds)
        {
            for (var i = 0; i < seconds * 10; i++)
                world.Step(0.1);
        }
    }
}
