namespace Tovlin.Simulation.Triggers;

public sealed class StuckHelperDynamicContainer
{
    /// <summary>The helps that this life doesn't need again.</summary>
    public HashSet<string> CompletedTriggers = [];
}
