using System.Numerics;

namespace Tovlin.DigEvents;

[Pending("the digging event")]
public sealed class DigEventHub : PendingHub
{
    public void EventOn() { }

    public void AddResource(string rewardName, int rewardCount, Vector3 fromPosition) => _ = (rewardName, rewardCount, fromPosition);
}
