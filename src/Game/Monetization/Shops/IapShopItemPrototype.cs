using Newtonsoft.Json;

namespace Tovlin.Monetization.Shops;

public sealed class IapShopItemPrototype : IId
{
    public string ID { get; set; } = "";

    public IapShopItemType Type { get; set; }

    /// <summary>The section of the shop that the row belongs to.</summary>
    public IapShopLotType LotType { get; set; }

    /// <summary>If the player has this feature, the card is marked as bought.</summary>
    [JsonConverter(typeof(TolerantEnumConverter))]
    public SoldFeatureType SoldFeatureCheckType { get; set; }

    public string IapId { get; set; } = "";

    public string Description { get; set; } = "";

    public string Image { get; set; } = "";

    public string Title { get; set; } = "";

    /// <summary>The products of a row with small lots. "ad_money" stands for money for an advert.</summary>
    public List<string> Elements { get; set; } = [];
}

public enum IapShopItemType
{
    Offer = 0,
    Separator = 1,
    SmallLots = 2,
    DailyBonus = 3,
    CrossPromoTv = 4,
    CrossPromoHd = 5,
}

/// <summary>The sections of the shop. The shop can be opened at each of them.</summary>
public enum IapShopLotType
{
    None = 0,
    Free = 1,
    StarterPack = 2,
    TimeControl = 3,
    Money = 4,
    Tickets = 5,
    IncomeOffers = 6,
    NoAds = 7,
    LifeTime = 8,
    CrossPromo = 9,
    DailyBonus = 10,
}

public enum SoldFeatureType
{
    None = 0,
    NoAdsSoldCondition = 1,
    TimeControlSoldCondition = 2,
    X2SalarySoldCondition = 3,
    ElixirSoldCondition = 4,
}
