namespace Tovlin.Progression.Rewards;

/// <summary>Packs of cards. They wait to be opened.</summary>
public abstract class StickerPackRewardBase : RewardBase
{
    private StickerPackCardPrototype _pack = null!;
    private int _count;

    public override void Apply()
    {
        Api.StickerPacks.Open(_pack.ID, _count);
        FlyToCards(_pack.Icon);
        if (!Services.Trigger.IsActivated(GameTriggers.CardCollectionUnlocked))
            Api.UiTools.CardsNotOpenedAlert().Forget("telling that the cards aren't open yet");
    }

    protected void Read(string packId, int count)
    {
        _pack = Context.StaticData.StickerPacks.Map[packId];
        _count = count;
        Info = new RewardInfoWithDescription(_pack.ID, _pack.Icon, count, $"X{count}", _pack.Description);
    }
}

public sealed class StickerPackReward : StickerPackRewardBase
{
    protected override void Read(object? data) => Read(Text(data), 1);
}

public sealed class StickerPackRewardGreen : StickerPackRewardBase
{
    protected override void Read(object? data) => Read("Green", Text(data).ToInt());
}

public sealed class StickerPackRewardBlue : StickerPackRewardBase
{
    protected override void Read(object? data) => Read("Blue", Text(data).ToInt());
}

public sealed class StickerPackRewardPurple : StickerPackRewardBase
{
    protected override void Read(object? data) => Read("Purple", Text(data).ToInt());
}

public sealed class StickerPackCardReward : RewardBase
{
    private string _id = "";

    public override void Apply()
    {
        Api.Collections.AddCard(_id);
        FlyToCards("Card");
        if (!Services.Trigger.IsActivated(GameTriggers.CardCollectionUnlocked))
            Api.UiTools.ClockNotOpenedAlert().Forget("telling that the cards aren't open yet");
    }

    protected override void Read(object? data)
    {
        _id = Text(data);
        var card = Context.StaticData.Collection.Cards.Find(card => card.ID == _id);
        Info = new RewardInfoBase(card?.ID ?? "", card?.Icon ?? "", 1);
    }
}

public sealed class BattlePassReward : RewardBase
{
    public override void Apply() => Api.BattlePass.BuyBattlePass();

    protected override void Read(object? data) => Info = new RewardInfoWithDescription("reward.battle_pass", "", 0, "1", "");
}
