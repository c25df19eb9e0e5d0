/*
 * Carries only an ID, which starts as an empty string, not null.
 */
namespace Tovlin.Simulation.Belongings;

[Pending("home, clothes, transport and food")]
public sealed class FoodEnvironmentPrototype : IId
{
    public string ID { get; set; } = "";
}
