/*
 * A shop item whose constructor sets its kind to Health.
 */
namespace Tovlin.Simulation.HealthJoy;

public sealed class HealthStorePrototype : HealthJoyStorePrototype
{
    public HealthStorePrototype() => Type = PropertyType.Health;
}
