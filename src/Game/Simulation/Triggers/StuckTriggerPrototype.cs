namespace Tovlin.Simulation.Triggers;

/// <summary>The conditions under which the player counts as stuck, and the story that helps him then.</summary>
public sealed class StuckTriggerPrototype : IId
{
    public string ID { get; set; } = "";

    public List<ConditionPrototypeBase> Conditions { get; set; } = [];

    /// <summary>The id of the story with the hint.</summary>
    public string ActivateEvent { get; set; } = "";
}
