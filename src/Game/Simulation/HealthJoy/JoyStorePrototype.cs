/*
 * A shop item whose constructor sets its kind to Joy.
 */
namespace Tovlin.Simulation.HealthJoy;

public sealed class JoyStorePrototype : HealthJoyStorePrototype
{
    public JoyStorePrototype() => Type = PropertyType.Joy;
}
