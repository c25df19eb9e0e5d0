namespace Tovlin.Monetization.Offers;

/// <summary>An offer that is available for a limited time.</summary>
public sealed class OfferPrototype : IId
{
    public string ID { get; set; } = "";

    public string Tag { get; set; } = "";

    public string Name { get; set; } = "";

    public string Description { get; set; } = "";

    public string Advantages { get; set; } = "";

    public string MiniWidgetKey { get; set; } = "";

    public string ArtKey { get; set; } = "";

    public string IconKey { get; set; } = "";

    public string MenuWidgetKey { get; set; } = "";

    /// <summary>How long the offer is available, in seconds.</summary>
    public int Delay { get; set; }

    public int Priority { get; set; }

    /// <summary>Whether the time also runs while the game is closed.</summary>
    public bool CheckOfflineTime { get; set; }

    public bool Important { get; set; }

    public List<ConditionPrototypeBase> Conditions { get; set; } = [];

    /// <summary>When all of these hold, the window opens by itself.</summary>
    public List<ConditionPrototypeBase> ForceShowConditions { get; set; } = [];

    public string IapId { get; set; } = "";

    public int SalePercent { get; set; }

    public string AdditionalIapId { get; set; } = "";

    public int AdditionalSalePercent { get; set; }

    public OfferType Type { get; set; }

    /// <summary>Unused.</summary>
    public string TopAnimation { get; set; } = "";

    /// <summary>Unused.</summary>
    public string BotAnimation { get; set; } = "";

    public bool IsSingle => string.IsNullOrEmpty(AdditionalIapId);
}

public enum OfferType
{
    Money = 0,
    DoubleMoney = 1,
    Booster = 2,
    BoosterPack = 3,
    NoAdInStory = 4,
    NoInterstitial = 5,
    StarterPack = 6,
    NoAd = 7,
}
