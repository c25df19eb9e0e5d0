/*
 * Carries only an ID, which is empty until it is set.
 */
namespace Tovlin.Simulation.Belongings;

[Pending("names of things")]
public sealed class PropertyNamesPrototype : IId
{
    public string ID { get; set; } = "";
}
