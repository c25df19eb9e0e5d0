namespace Tovlin.Monetization.Shops;

/// <summary>The result of a purchase in the store.</summary>
public enum PURCHASE_STATUS
{
    SUCCESS = 0,
    FAILED = 1,

    /// <summary>The payment hasn't been confirmed yet. The product is delivered later.</summary>
    PROCESSING = 2,
}
