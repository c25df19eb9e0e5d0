namespace Tovlin.Monetization.Shops;

/// <summary>What a product of the store grants.</summary>
public sealed class IAPProductPrototype : IId
{
    public string ID { get; set; } = "";

    public string Key { get; set; } = "";

    /// <summary>What the game's own store asks for it; a store outside has its own prices.</summary>
    public float Price { get; set; }

    public List<SimpleRewardPrototype> Rewards { get; set; } = [];
}
