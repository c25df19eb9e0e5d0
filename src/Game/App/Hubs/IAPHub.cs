namespace Tovlin.App.Hubs;

[Pending("buying with real money")]
public sealed class IAPHub : PendingHub
{
    /// <summary>None for a product that the store doesn't know.</summary>
    public IapProductInfo? GetIapProductInfo(string productId)
    {
        _ = productId;
        return null;
    }

    /// <param name="productId">What is bought.</param>
    /// <param name="onResult">Called when the player has closed the dialog with the outcome.</param>
    /// <param name="bucket">Where the statistics put what the product brings.</param>
    /// <param name="detailId">What it was bought for.</param>
    public void Buy(string productId, Action<PURCHASE_STATUS> onResult, string bucket, string detailId)
    {
        _ = (productId, bucket, detailId);
        onResult(PURCHASE_STATUS.FAILED);
    }
}
