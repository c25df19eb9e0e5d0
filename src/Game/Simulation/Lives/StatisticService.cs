/*
 * Accepts the type of a death and discards it, so OnDeath changes no state.
 */
namespace Tovlin.Simulation.Lives;

[Pending("statistics of a life")]
public sealed class StatisticService(Context context) : PendingService(context)
{
    public void OnDeath(DeathType type) => _ = type;
}
