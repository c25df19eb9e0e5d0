/*
 * Sets Type to Transport on construction, which lets checks by kind recognise these rows.
 */
namespace Tovlin.Simulation.Belongings;

public sealed class TransportEnvironmentPrototype : EnvironmentPropertyPrototype
{
    public TransportEnvironmentPrototype() => Type = PropertyType.Transport;
}
