namespace Tovlin.Features.BattlePasses;

[Pending("the battle pass")]
public sealed class BattlePassHub : PendingHub
{
    public void BuyBattlePass() { }
}
