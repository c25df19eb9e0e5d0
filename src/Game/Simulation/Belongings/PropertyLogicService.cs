/*
 * Gives answers that need no game state: BuyProperty is true only for a null item and spends
 * nothing, and GetPropertyExpenses comes to 0.
 */
namespace Tovlin.Simulation.Belongings;

[Pending("buying")]
public sealed class PropertyLogicService(Context context, WorkService workService, EducationService educationService, EnvironmentService environmentService, AnalyticService analyticService) : PendingService(context, workService, educationService, environmentService, analyticService)
{
    public bool BuyProperty(BaseElementPrototype item) => item is null;

    public float GetPropertyExpenses(PropertyType type) => 0 * (int)type;
}
