namespace Tovlin.Simulation.Lives;

[Pending("health and joy")]
public sealed class HealthStorePrototype : IId
{
    public string ID { get; set; } = "";
}
