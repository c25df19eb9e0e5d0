namespace Tovlin.Monetization.Shops;

/// <summary>A store. When it reports success, the player has his rewards already.</summary>
public interface IIAPService : IService
{
    /// <summary>Called once, when the saved life has been loaded.</summary>
    void Initialization();

    /// <param name="id">The id of the product in its table.</param>
    /// <param name="callback">Called once with the result.</param>
    void BuyIAPProduct(string id, Action<PURCHASE_STATUS> callback);

    /// <summary>Null if the store doesn't know the product.</summary>
    IapProductInfo? GetIapProductInfo(string id);

    void RestorePurchases();
}
