/*
 * Marks a HealthJoyStorePrototype as one for joy by setting Type on construction.
 */
namespace Tovlin.Simulation.Lives;

public sealed class JoyStorePrototype : HealthJoyStorePrototype
{
    public JoyStorePrototype() => Type = PropertyType.Joy;
}
