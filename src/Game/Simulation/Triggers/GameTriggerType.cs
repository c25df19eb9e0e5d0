namespace Tovlin.Simulation.Triggers;

/// <summary>The name of something that happens once in a life. Two with the same id are the same.</summary>
public sealed class GameTriggerType(string id)
{
    public static readonly GameTriggerType None = new("None");

    public string ID { get; } = id;

    public override string ToString() => ID;
}
