namespace Tovlin.Simulation.Lives;

[Pending("health and joy")]
public sealed class JoyStorePrototype : IId
{
    public string ID { get; set; } = "";
}
