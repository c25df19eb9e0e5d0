namespace Tovlin.Monetization.Shops;

/// <summary>A store. It delivers what it has sold before it reports success.</summary>
public interface IIAPService : IService
{
    /// <summary>Called once, when the saved life is loaded.</summary>
    void Initialization();

    /// <param name="id">A row of the products' table.</param>
    /// <param name="callback">Called once with the outcome.</param>
    void BuyIAPProduct(string id, Action<PURCHASE_STATUS> callback);

    /// <summary>None for a product that the store doesn't know.</summary>
    IapProductInfo? GetIapProductInfo(string id);

    void RestorePurchases();
}
