/*
 * Rewards of card packs, single cards and the battle pass. A subclass of StickerPackRewardBase
 * supplies just the pack's id; the base looks the pack up in Read and passes its id and the count
 * on in Apply. Packs and cards are granted even while the card collection is locked, and the
 * player then gets an alert as well.
 */
namespace Tovlin.Progression.Rewards;

/// <summary>Packs of cards. The player opens them later.</summary>
public abstract class StickerPackRewardBase : RewardBase
{
    private StickerPackCardPrototype _pack = null!;
    private int _count;

    /// <summary>
    /// Used by the base's Read, so a subclass must have the id ready before it calls base.Read.
    /// </summary>
    protected abstract string StickPackId { get; }

    public override void Apply()
    {
        Api.StickerPacks.Open(_pack.ID, _count);
        FlyToCards(_pack.Icon);
        if (!Services.Trigger.IsActivated(GameTriggers.CardCollectionUnlocked))
            Api.UiTools.CardsNotOpenedAlert().Forget("telling that the cards aren't open yet");
    }

    /// <param name="data">The number of packs.</param>
    protected override void Read(object? data)
    {
        _pack = Context.StaticData.StickerPacks.Map[StickPackId];
        // The interpolation lets a boxed number, a text and null all reach ToInt as a string.
        _count = $"{data}".ToInt();
        Info = new RewardInfoWithDescription(_pack.ID, _pack.Icon, _count, $"X{_count}", _pack.Description);
    }
}

/// <summary>One pack of the kind that the table names.</summary>
public sealed class StickerPackReward : StickerPackRewardBase
{
    private string _id = "";

    protected override string StickPackId => _id;

    protected override void Read(object? data)
    {
        // Stored first, because base.Read looks the pack up through StickPackId. The base then
        // gets 1 as the count, so the label is "X1".
        _id = $"{data}";
        base.Read(1);
    }
}

public sealed class StickerPackRewardGreen : StickerPackRewardBase
{
    protected override string StickPackId => "Green";
}

public sealed class StickerPackRewardBlue : StickerPackRewardBase
{
    protected override string StickPackId => "Blue";
}

public sealed class StickerPackRewardPurple : StickerPackRewardBase
{
    protected override string StickPackId => "Purple";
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
        _id = Written(data);
        // An id without a card gives an empty name and icon instead of an exception.
        var card = Context.StaticData.Collection.Cards.Find(card => card.ID == _id);
        Info = new RewardInfoBase(card?.ID ?? "", card?.Icon ?? "", 1);
    }
}

public sealed class BattlePassReward : RewardBase
{
    public override void Apply()
    {
        Api.BattlePass.BuyBattlePass();
        PlayCashWin();
        // The pass is bought before the effects start. Without a main screen view, FlyTo gets null
        // as its target.
        FlyTo(Context.DynamicData.MainScreen.View?.BattlePassButton, "Pass");
    }

    protected override void Read(object? data) => Info = new RewardInfoWithDescription("reward.battle_pass", "", 0, "1", "");
}
