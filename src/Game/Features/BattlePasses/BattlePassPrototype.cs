namespace Tovlin.Features.BattlePasses;

[Pending("the battle pass")]
public sealed class BattlePassPrototype : IId
{
    public string ID { get; set; } = "";
}
