using R3;

namespace Tovlin.Monetization.AdCascades;

/// <summary>The daily ladder of adverts: its steps, and how far the player has climbed.</summary>
public static class AdCascadeContainer
{
    public sealed class Static
    {
        public const string Path = "AdCascade";

        public CollectionRepository<AdCascadePrototype> Repository = new();
    }

    public sealed class Dynamic
    {
        /// <summary>The next step; the number of steps when the ladder is finished.</summary>
        public int CurrentAdIndex;
        public DateTime LastAdWatchTime;
        public DateTime ResetTime;
    }

    public sealed class Persistent
    {
        // These two stand in every save, and are always empty.
        public List<string> Collected = [];
        public List<AdCascadePersistent> Active = [];

        public DateTime ResetTime;
        public int CurrentAdIndex;
        public DateTime LastAdWatchTime;
    }

    public sealed class Events
    {
        /// <summary>The ladder was loaded, or begins anew.</summary>
        public Subject<Unit> OnUpdated = new();
    }
}

public sealed class AdCascadeDynamic;

public sealed class AdCascadePersistent;
