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

    /// <summary>Empty: <see cref="BattlePassScreenService"/> keeps the progress itself.</summary>
    public sealed class Dynamic;

    public sealed class Persistent
    {
        public bool Premium;

        /// <summary>The index of the last row that was collected on the free track.</summary>
        public int FreeCollectedIndex = NothingCollected;

        /// <summary>The index of the last row that was collected on the premium track.</summary>
        public int PremCollectedIndex = NothingCollected;
    }
}
