/*
 * A belonging whose constructor sets its kind to Transport.
 */
namespace Tovlin.Simulation.Environments;

public sealed class TransportEnvironmentPrototype : EnvironmentPropertyPrototype
{
    public TransportEnvironmentPrototype() => Type = PropertyType.Transport;
}
