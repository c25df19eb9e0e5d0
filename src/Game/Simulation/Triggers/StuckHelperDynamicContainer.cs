namespace Tovlin.Simulation.Triggers;

[Pending("help for stuck players")]
public sealed class StuckHelperDynamicContainer
{
}
