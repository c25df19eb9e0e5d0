/*
 * Reports an item's Monthly value as its cost, unchanged and without reading any other state.
 */
namespace Tovlin.Simulation.Belongings;

[Pending("home, clothes, transport and food")]
public sealed class EnvironmentService(Context context, GameApi api, RequirementsService requirementsService) : PendingService(context, api, requirementsService)
{
    public float GetMonthlyCost(EnvironmentDynamic item) => item.Monthly;
}
