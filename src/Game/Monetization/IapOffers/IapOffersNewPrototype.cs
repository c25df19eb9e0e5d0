using Newtonsoft.Json;

namespace Tovlin.Monetization.IapOffers;

/// <summary>An offer that routes refer to.</summary>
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

    /// <summary>How long the offer lasts after its window was first shown, in seconds.</summary>
    [JsonConverter(typeof(NullToZeroIntConverter))]
    public int Duration { get; set; }

    /// <summary>The product that the first button sells, or "FREE". If empty, the button is hidden.</summary>
    public string IapId1 { get; set; } = "";

    public string IapId2 { get; set; } = "";

    public string IapId3 { get; set; } = "";

    public string IapIdAll { get; set; } = "";

    public string Contains { get; set; } = "";

    /// <summary>What the offer contains. An unknown word counts as the first kind.</summary>
    public List<IapOfferContainType> ContainsList =>
        field ??= Contains.ToVList(word => Array.Find(Enum.GetValues<IapOfferContainType>(), kind => IsName(word, kind)));

    private static bool IsName(string word, IapOfferContainType kind) => word.Equals(kind.ToString(), StringComparison.OrdinalIgnoreCase);

    /// <summary>Whether the offer has the rewards that its layout needs. Without a layout, the window couldn't be closed.</summary>
    public bool FitsItsWindow => WindowType switch
    {
        WindowTypeEnum.NoAds or WindowTypeEnum.Bundle => Rewards1 is not null,
        WindowTypeEnum.X1 => Rewards1 is { Count: 1 or 2 },
        WindowTypeEnum.X2 => this is { Rewards1.Count: > 0, Rewards2.Count: > 0 },
        WindowTypeEnum.X3 => this is { Rewards1.Count: > 0, Rewards2.Count: > 0, Rewards3.Count: > 0 },
        _ => false,
    };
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

/// <summary>Permanent contents of an offer. A player who has all of an offer's contents doesn't get that offer.</summary>
public enum IapOfferContainType
{
    NoAds = 0,
    Tickets = 1,
    x2Salary = 2,
    TimeControl = 3,
    Elixir = 4,
    BusinessManager = 5,
}
