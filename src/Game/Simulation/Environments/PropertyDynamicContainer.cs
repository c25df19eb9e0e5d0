namespace Tovlin.Simulation.Environments;

public sealed class PropertyDynamicContainer
{
    /// <summary>Something was lost, and the player doesn't know yet.</summary>
    public bool IsLossEnvironment;
}
