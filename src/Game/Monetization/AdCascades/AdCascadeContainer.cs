using R3;

namespace Tovlin.Monetization.AdCascades;

/// <summary>The data of the daily series of adverts: its steps, and how many of them the player has done.</summary>
public static class AdCascadeContainer
{
    public sealed class Static
    {
        public const string Path = "AdCascade";

        public CollectionRepository<AdCascadePrototype> Repository = new();
    }

    public sealed class Dynamic
    {
        /// <summary>The index of the next step; the number of steps when the series is finished.</summary>
        public int CurrentAdIndex;
        public DateTime LastAdWatchTime;
        public DateTime ResetTime;
    }

    public sealed class Persistent
    {
        // Unused and always empty; they are only kept in the format of the save.
        public List<string> Collected = [];
        public List<AdCascadePersistent> Active = [];

        public DateTime ResetTime;
        public int CurrentAdIndex;
        public DateTime LastAdWatchTime;
    }

    public sealed class Events
    {
        /// <summary>Fires when the series was loaded or starts again.</summary>
        public Subject<Unit> OnUpdated = new();
    }
}

public sealed class AdCascadeDynamic;

public sealed class AdCascadePersistent;
