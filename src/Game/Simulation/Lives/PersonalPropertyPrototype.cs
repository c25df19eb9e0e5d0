/*
 * Describes a health or joy entry by ID; HealthJoyContainer keeps each kind separately.
 */
namespace Tovlin.Simulation.Lives;

[Pending("health and joy")]
public sealed class PersonalPropertyPrototype : IId
{
    public string ID { get; set; } = "";
}
