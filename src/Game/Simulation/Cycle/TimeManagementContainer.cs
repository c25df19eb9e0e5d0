using R3;

namespace Tovlin.Simulation.Cycle;

public enum TimeState
{
    Pause = 0,
    Normal = 1,
    SpeedUp = 2,
}

/// <summary>Whether the player may change the speed of time.</summary>
public enum TimeFeature
{
    Locked = 0,
    Available = 1,
    AvailableTimeLimited = 2,
}

public static class TimeFeatureExtension
{
    public static bool IsAvailable(this TimeFeature feature) => feature is TimeFeature.Available or TimeFeature.AvailableTimeLimited;
}

/// <summary>The data of the speed of time. Times are seconds since 1970 on the game's clock.</summary>
public static class TimeManagementContainer
{
    /// <summary>Stands for a time that never comes.</summary>
    public const long Never = -1;

    public sealed class Static;

    public sealed class Dynamic
    {
        /// <summary>How many times faster than normal days pass; 0 stops them.</summary>
        public float TimeModifier = 1;

        /// <summary>How many seconds the player may still change the speed; <see cref="Never"/> if there is no such limit.</summary>
        public float AvailableTime = Never;
        public long EndTime = Never;
        public TimeState CurrentState = TimeState.Normal;
        public TimeFeature TimeFeature;
    }

    public sealed class Persistent
    {
        public long EndTime;
        public TimeFeature TimeFeature;
    }

    public sealed class Events
    {
        /// <summary>Comes when the player gets permission to change the speed, but not when a limited permission ends.</summary>
        public Subject<TimeFeature> AvailableChanged = new();
        public Subject<TimeState> TimeStateChanged = new();
    }
}

/// <summary>Holds nothing; see <see cref="TimeManagementContainer.Events"/>.</summary>
public sealed class TimeManagementEventsContainer;
