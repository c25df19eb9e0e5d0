namespace Tovlin.Core.Lifecycle;

/// <summary>The data of the game clock. The smallest date means "not yet".</summary>
public static class LifeCycleContainer
{
    /// <summary>Empty: the clock has no tables.</summary>
    public sealed class Static;

    /// <summary>Empty: the events of the clock are in <see cref="LifecycleEventContainer"/>.</summary>
    public sealed class Events;

    public sealed class Dynamic
    {
        public DateTime GameLunchFirstTime;
        public DateTime GameStartDateTime;
        public DateTime GamePausedDateTime;

        /// <summary>The last second in which the game was running.</summary>
        public DateTime RealDateTime;
        public TimeSpan TotalServerOfflineInterval;
        public TimeSpan TotalLocalOfflineInterval;

        /// <summary>How many seconds were played, in all lives together.</summary>
        public double TotalGameplayTime;
        public TimeSpan RealOfflineInterval;
    }

    public sealed class Persistent
    {
        public DateTime GameLunchFirstTime;
        public DateTime GameStartDateTime;
        public DateTime GamePausedDateTime;
        public DateTime RealDateTime;
        public TimeSpan TotalServerOfflineInterval;
        public TimeSpan TotalLocalOfflineInterval;
        public double TotalGameplayTime;
        public TimeSpan RealOfflineInterval;

        /// <summary>How long ago the game was last running.</summary>
        public TimeSpan TimeAway() => GameLunchFirstTime == default ? TimeSpan.Zero : GameClock.Now - RealDateTime;
    }
}
