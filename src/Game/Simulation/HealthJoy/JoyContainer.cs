/*
 * Gives joy its own state, save and event types, distinct from health's but with the same fields.
 */
namespace Tovlin.Simulation.HealthJoy;

/// <summary>The data of joy.</summary>
public static class JoyContainer
{
    public sealed class Static;

    public sealed class Dynamic : VitalDynamic;

    public sealed class Persistent : VitalPersistent;

    public sealed class Events : VitalEvents;
}
