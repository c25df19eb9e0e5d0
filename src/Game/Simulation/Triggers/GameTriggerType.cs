namespace Tovlin.Simulation.Triggers;

/// <summary>The id of something that can happen in a life. Two objects with the same id stand for the same trigger.</summary>
public sealed class GameTriggerType(string id)
{
    public static readonly GameTriggerType None = new("None");

    public string ID { get; } = id;

    public override string ToString() => ID;
}
