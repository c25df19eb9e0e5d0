/*
 * Groups three nested classes without members, so creating or dropping them affects no state.
 */
namespace Tovlin.Simulation.Boosts;

/// <summary>The data of boosts.</summary>
[Pending("boosts")]
public sealed class ModifierContainer
{
    public sealed class Dynamic
    {
    }

    public sealed class Persistent
    {
    }

    public sealed class Events
    {
    }
}
