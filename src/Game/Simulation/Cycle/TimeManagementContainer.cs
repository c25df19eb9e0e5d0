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

/// <summary>The data of the speed of time. Moments are seconds since 1970 on the game's clock.</summary>
public static class TimeManagementContainer
{
    /// <summary>The moment of what has no end.</summary>
    public const long Never = -1;

    public sealed class Static;

    public sealed class Dynamic
    {
        /// <summary>How many times faster than normal days pass; 0 stops them.</summary>
        public float TimeModifier = 1;

        /// <summary>Seconds left of a limited permission.</summary>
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
        /// <summary>The permission was given. That a limited one has run out is not told here.</summary>
        public Subject<TimeFeature> AvailableChanged = new();
        public Subject<TimeState> TimeStateChanged = new();
    }
}

/// <summary>Holds nothing; see <see cref="TimeManagementContainer.Events"/>.</summary>
public sealed class TimeManagementEventsContainer;
