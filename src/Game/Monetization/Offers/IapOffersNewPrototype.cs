namespace Tovlin.Monetization.Offers;

/// <summary>An offer of a route.</summary>
public sealed class IapOffersNewPrototype : IId
{
    public string ID { get; set; } = "";

    public string Title { get; set; } = "";

    public WindowTypeEnum WindowType { get; set; }

    public List<SimpleRewardPrototype> Rewards1 { get; set; } = [];

    public List<SimpleRewardPrototype> Rewards2 { get; set; } = [];

    public List<SimpleRewardPrototype> Rewards3 { get; set; } = [];

    public string Description { get; set; } = "";

    public string Icon { get; set; } = "";

    /// <summary>Seconds that it stays open once its window was shown.</summary>
    public int Duration { get; set; }

    /// <summary>A product, "FREE", or nothing for no such button.</summary>
    public string IapId1 { get; set; } = "";

    public string IapId2 { get; set; } = "";

    public string IapId3 { get; set; } = "";

    public string IapIdAll { get; set; } = "";

    public string Contains { get; set; } = "";

    public List<IapOfferContainType> ContainsList => field ??= Contains.ToVList(word => word.ParseEnum<IapOfferContainType>());
}

public enum WindowTypeEnum
{
    Unknown = 0,
    NoAds = 1,
    X1 = 2,
    X2 = 3,
    X3 = 4,
    Bundle = 5,
}

/// <summary>What an offer sells for good; one who owns all of it is not asked.</summary>
public enum IapOfferContainType
{
    NoAds = 0,
    Tickets = 1,
    x2Salary = 2,
    TimeControl = 3,
    Elixir = 4,
    BusinessManager = 5,
}
