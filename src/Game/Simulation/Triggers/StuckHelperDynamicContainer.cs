namespace Tovlin.Simulation.Triggers;

public sealed class StuckHelperDynamicContainer
{
    /// <summary>The ids of the hints that this life doesn't need again.</summary>
    public HashSet<string> CompletedTriggers = [];
}
