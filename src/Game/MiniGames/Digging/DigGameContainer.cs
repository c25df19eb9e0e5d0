using R3;

namespace Tovlin.MiniGames.Digging;

/// <summary>The data of the digging game.</summary>
[Pending("the digging game")]
public sealed class DigGameContainer
{
    public sealed class Static
    {
        public const string Path = "DigGame";

        public CollectionRepository<DigLevelPrototype> Repository = new();
    }

    public sealed class Dynamic
    {
        public long EnergyCount = 5;
    }

    public sealed class Persistent
    {
    }

    public sealed class Events
    {
        /// <summary>A cell was opened.</summary>
        public Subject<Unit> OnDig = new();

        /// <summary>A chest was opened.</summary>
        public Subject<Unit> OnChest = new();
    }
}
