namespace Tovlin.Features.BattlePasses;

/// <summary>The data of the battle pass.</summary>
[Pending("the battle pass")]
public sealed class BattlePassContainer
{
    public sealed class Static
    {
    }

    public sealed class Dynamic
    {
    }

    public sealed class Persistent
    {
    }
}
