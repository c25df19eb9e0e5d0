namespace Tovlin.Simulation.PlayerInfo;

public sealed class PlayerInfoPersistentContainer
{
    public string Name = "Felix Crumb";
    public DeathType Dead;
    public int Age;
    public bool NameChanged;
    public DateTime AgeDeathTime;
    public int RevivesCount;
}
