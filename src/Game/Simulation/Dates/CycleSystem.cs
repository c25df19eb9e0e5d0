/*
 * Hands its three dependencies to the base class; its own methods are empty and move no date.
 */
namespace Tovlin.Simulation.Dates;

[Pending("the calendar")]
public sealed class CycleSystem(Context context, GameTriggerService gameTriggerService, GameApi api) : PendingService(context, gameTriggerService, api)
{
    public void StartCycle() { }

    public void CycleProcess() { }

    public void DayDone() { }
}
