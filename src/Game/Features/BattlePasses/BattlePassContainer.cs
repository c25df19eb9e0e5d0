namespace Tovlin.Features.BattlePasses;

/// <summary>The data of the battle pass.</summary>
[Pending("the battle pass")]
public sealed class BattlePassContainer
{
    public sealed class Static
    {
        public const string Path = "battle_pass";

        public CollectionRepository<BattlePassPrototype> Prototypes = new();
    }

    public sealed class Dynamic
    {
    }

    public sealed class Persistent
    {
    }
}
