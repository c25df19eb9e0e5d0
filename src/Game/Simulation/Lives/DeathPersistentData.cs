/*
 * Carries a death count that starts at 0, separate from DeathDynamicData's.
 */
namespace Tovlin.Simulation.Lives;

public sealed class DeathPersistentData
{
    public int DeathCount;
}
