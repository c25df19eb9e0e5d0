/*
 * Gives health a service on top of PendingService; Update changes no state.
 */
namespace Tovlin.Simulation.Lives;

[Pending("health")]
public sealed class HealthService(Context context) : PendingService(context)
{
    public void Update() { }
}
