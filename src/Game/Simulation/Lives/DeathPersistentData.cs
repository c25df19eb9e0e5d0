namespace Tovlin.Simulation.Lives;

[Pending("death")]
public sealed class DeathPersistentData
{
    public int DeathCount;
}
