/*
 * Carries only an ID, empty by default, to identify a row.
 */
namespace Tovlin.Simulation.Belongings;

[Pending("home, clothes, transport and food")]
public sealed class RelationshipEnvironmentPrototype : IId
{
    public string ID { get; set; } = "";
}
