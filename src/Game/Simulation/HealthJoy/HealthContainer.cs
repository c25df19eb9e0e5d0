/*
 * Gives health its own state, save and event types, with fields inherited from the Vital classes.
 */
namespace Tovlin.Simulation.HealthJoy;

/// <summary>The data of health.</summary>
public static class HealthContainer
{
    public sealed class Static;

    public sealed class Dynamic : VitalDynamic;

    public sealed class Persistent : VitalPersistent;

    public sealed class Events : VitalEvents;
}
