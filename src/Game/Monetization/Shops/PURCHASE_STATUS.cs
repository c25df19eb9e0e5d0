namespace Tovlin.Monetization.Shops;

/// <summary>How a purchase in the store has ended.</summary>
public enum PURCHASE_STATUS
{
    SUCCESS = 0,
    FAILED = 1,

    /// <summary>Somebody else has to agree first; the answer comes later.</summary>
    PROCESSING = 2,
}
