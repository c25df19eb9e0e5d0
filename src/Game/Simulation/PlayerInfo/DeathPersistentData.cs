/*
 * Keeps the death count in the save; PlayerInfoService skips it when loading after a death.
 */
namespace Tovlin.Simulation.PlayerInfo;

public sealed class DeathPersistentData
{
    public int DeathCount;
}
