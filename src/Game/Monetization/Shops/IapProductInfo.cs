namespace Tovlin.Monetization.Shops;

/// <summary>What the store says about a product.</summary>
/// <param name="IsReady">It can be bought now.</param>
public sealed record IapProductInfo(IAPProductPrototype Prototype, float Price, string CurrencyCode, bool IsReady);
