/*
 * Declares an empty class, so an instance carries no data and no events.
 */
namespace Tovlin.Simulation.Belongings;

[Pending("belongings")]
public sealed class PropertyEventContainer
{
}
