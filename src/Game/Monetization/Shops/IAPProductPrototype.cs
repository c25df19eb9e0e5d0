namespace Tovlin.Monetization.Shops;

/// <summary>What a product of the store grants.</summary>
public sealed class IAPProductPrototype : IId
{
    public string ID { get; set; } = "";

    public List<SimpleRewardPrototype> Rewards { get; set; } = [];
}
