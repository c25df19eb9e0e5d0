namespace Tovlin.Simulation.Triggers;

[Pending("help for stuck players")]
public sealed class StuckTriggerPrototype : IId
{
    public string ID { get; set; } = "";
}
