namespace Tovlin.Simulation.Environments;

public sealed class PropertyDynamicContainer
{
    /// <summary>Whether the hero has lost a belonging and the player was not told yet.</summary>
    public bool IsLossEnvironment;
}
