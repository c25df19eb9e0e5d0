namespace Tovlin.Simulation.Triggers;

/// <summary>How to notice that a player is stuck.</summary>
public sealed class StuckTriggerPrototype : IId
{
    public string ID { get; set; } = "";

    public List<ConditionPrototypeBase> Conditions { get; set; } = [];

    /// <summary>The story that helps.</summary>
    public string ActivateEvent { get; set; } = "";
}
