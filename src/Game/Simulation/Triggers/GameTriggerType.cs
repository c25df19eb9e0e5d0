namespace Tovlin.Simulation.Triggers;

[Pending("triggers")]
public sealed class GameTriggerType(string id)
{
    public string ID { get; } = id;
}
