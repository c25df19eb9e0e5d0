/*
 * Declares an empty class, so there is nothing in it to save.
 */
namespace Tovlin.Simulation.Boosts;

[Pending("boosts")]
public sealed class ModifierPersistentContainer
{
}
