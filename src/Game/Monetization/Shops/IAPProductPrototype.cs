namespace Tovlin.Monetization.Shops;

/// <summary>A product of the store, with its rewards.</summary>
public sealed class IAPProductPrototype : IId
{
    public string ID { get; set; } = "";

    public string Key { get; set; } = "";

    /// <summary>The price in the game's own store. Other stores have their own prices.</summary>
    public float Price { get; set; }

    public List<SimpleRewardPrototype> Rewards { get; set; } = [];
}
