namespace Tovlin.Simulation.Lives;

[Pending("death")]
public sealed class DeathDynamicData
{
    public int DeathCount;
}
