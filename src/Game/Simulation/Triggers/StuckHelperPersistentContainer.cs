/*
 * Carries the ids of finished hints between the save and StuckHelperService.
 */
namespace Tovlin.Simulation.Triggers;

public sealed class StuckHelperPersistentContainer
{
    public HashSet<string> CompletedTriggers = [];
}
