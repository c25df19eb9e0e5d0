/*
 * Separates the health data into running state, save and events; none of the three types has
 * members.
 */
namespace Tovlin.Simulation.Lives;

/// <summary>The data of health.</summary>
[Pending("health")]
public sealed class HealthContainer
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
