/*
 * Separates the joy data into running state, save and events; none of the three types has members.
 */
namespace Tovlin.Simulation.Lives;

/// <summary>The data of joy.</summary>
[Pending("joy")]
public sealed class JoyContainer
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
