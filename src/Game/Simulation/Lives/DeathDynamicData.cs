namespace Tovlin.Simulation.Lives;

public sealed class DeathDynamicData
{
    /// <summary>Deaths in all lives.</summary>
    public int DeathCount;
}
