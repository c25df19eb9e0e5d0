namespace Tovlin.Features.BattlePasses;

/// <summary>The data of the battle pass.</summary>
public static class BattlePassContainer
{
    public const int NothingCollected = -1;

    public sealed class Static
    {
        public const string Path = "battle_pass";

        public CollectionRepository<BattlePassPrototype> Prototypes = new();
    }

    /// <summary>The progress is kept by <see cref="BattlePassScreenService"/>.</summary>
    public sealed class Dynamic;

    public sealed class Persistent
    {
        public bool Premium;

        /// <summary>The last row that was collected on each track.</summary>
        public int FreeCollectedIndex = NothingCollected;
        public int PremCollectedIndex = NothingCollected;
    }
}
