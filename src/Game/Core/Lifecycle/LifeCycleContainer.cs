namespace Tovlin.Core.Lifecycle;

/// <summary>What the game clock remembers. The smallest date means "not yet".</summary>
public static class LifeCycleContainer
{
    /// <summary>The clock has no tables.</summary>
    public sealed class Static;

    /// <summary>What it tells stands in <see cref="LifecycleEventContainer"/>.</summary>
    public sealed class Events;

    public sealed class Dynamic
    {
        public DateTime GameLunchFirstTime;
        public DateTime GameStartDateTime;
        public DateTime GamePausedDateTime;

        /// <summary>The last second in which the game was seen running.</summary>
        public DateTime RealDateTime;
        public TimeSpan TotalServerOfflineInterval;
        public TimeSpan TotalLocalOfflineInterval;

        /// <summary>Seconds played, over all lives.</summary>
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

        /// <summary>How long ago the game was last seen running.</summary>
        public TimeSpan TimeAway() => GameLunchFirstTime == default ? TimeSpan.Zero : GameClock.Now - RealDateTime;
    }
}
