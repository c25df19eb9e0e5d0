/*
 * Carries the hero's saved state; an Age of 0 makes PlayerInfoService begin a new life.
 */
namespace Tovlin.Simulation.PlayerInfo;

public sealed class PlayerInfoPersistentContainer
{
    public string Name = PlayerInfoContainer.FirstName;
    public DeathType Dead;
    public int Age;
    public bool NameChanged;
    public DateTime AgeDeathTime;
    public int RevivesCount;
}
