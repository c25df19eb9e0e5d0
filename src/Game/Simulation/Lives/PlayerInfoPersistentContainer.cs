/*
 * Stands for the player's saved data and has no members, so it carries no state.
 */
namespace Tovlin.Simulation.Lives;

[Pending("the player")]
public sealed class PlayerInfoPersistentContainer
{
}
