/*
 * Gives joy a service and also encloses JoyPenaltiesPrototype, which HealthJoyContainer stores.
 */
namespace Tovlin.Simulation.Lives;

[Pending("joy")]
public sealed partial class JoyService(GameApi api, Context context) : PendingService(api, context)
{
    public void CheckPenalties()
    {
    }

    public void Update()
    {
    }
}
