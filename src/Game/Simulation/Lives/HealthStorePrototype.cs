/*
 * Marks a HealthJoyStorePrototype as one for health by setting Type on construction.
 */
namespace Tovlin.Simulation.Lives;

public sealed class HealthStorePrototype : HealthJoyStorePrototype
{
    public HealthStorePrototype() => Type = PropertyType.Health;
}
