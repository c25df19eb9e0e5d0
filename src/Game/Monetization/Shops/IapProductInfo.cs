namespace Tovlin.Monetization.Shops;

/// <summary>A product as the store offers it.</summary>
/// <param name="IsReady">Whether it can be bought now.</param>
public sealed record IapProductInfo(IAPProductPrototype Prototype, float Price, string CurrencyCode, bool IsReady);
