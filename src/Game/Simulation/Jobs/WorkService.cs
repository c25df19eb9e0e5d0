/*
 * Gives the jobs a service that passes all its dependencies to PendingService and keeps none
 * itself, so UpdateExperience changes no state.
 */
namespace Tovlin.Simulation.Jobs;

[Pending("jobs")]
public sealed class WorkService(Context context, AnalyticService analyticService, RequirementsService requirementsService, GameTriggerService gameTriggerService) : PendingService(context, analyticService, requirementsService, gameTriggerService)
{
    public void UpdateExperience() { }
}
