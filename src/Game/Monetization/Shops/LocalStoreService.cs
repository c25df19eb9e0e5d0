namespace Tovlin.Monetization.Shops;

/// <summary>
/// The store of a machine without one. It asks the player, takes no money, and otherwise behaves like a real one: a purchase
/// can also be broken off, or take a while.
/// </summary>
public sealed class LocalStoreService(Context context) : IIAPService
{
    private const string Currency = "USD";
    private const int SlowDeliveryMs = 10000;

    private IapContainer.Dynamic Bought => context.DynamicData.IAP;

    public void Initialization() => Bought.Initialized = true;

    public void BuyIAPProduct(string id, Action<PURCHASE_STATUS> callback) => Buy(id, callback).Forget($"selling {id}");

    public IapProductInfo? GetIapProductInfo(string id) =>
        context.StaticData.IAP.Repository.Data.TryGetValue(id, out var product) ? new(
            product, product.Price, Currency, Bought.Initialized) : null;

    /// <summary>What was sold here is in the saved life.</summary>
    public void RestorePurchases()
    {
    }

    private async Task Buy(string id, Action<PURCHASE_STATUS> callback)
    {
        if (GetIapProductInfo(id) is not { IsReady: true } product)
        {
            Log.Error($"The store has no product {id}");
            callback(PURCHASE_STATUS.FAILED);
            return;
        }

        var status = await Ask(product);
        if (status == PURCHASE_STATUS.SUCCESS)
            Deliver(product.Prototype);
        else if (status == PURCHASE_STATUS.PROCESSING)
            DeliverLater(product.Prototype).Forget($"delivering {id}");
        callback(status);
    }

    private async Task<PURCHASE_STATUS> Ask(IapProductInfo product)
    {
        var status = PURCHASE_STATUS.FAILED;
        var message = Text("local_store.message").Format(context.Api.UiTools.IapPriceText(product));
        await context.Api.Ui.ShowConfirm(new ConfirmDialogService.Data(Text("local_store.title"), message)
            .CancelButton(Text("local_store.later"), () => status = PURCHASE_STATUS.PROCESSING)
            .GreenOKButton(Text("local_store.buy"), () => status = PURCHASE_STATUS.SUCCESS)
            .CloseButton());
        return status;
    }

    private async Task DeliverLater(IAPProductPrototype product)
    {
        var deliver = context.Api.Deliveries.Expect(() => Deliver(product));
        await Flow.Delay(SlowDeliveryMs);
        deliver();
    }

    private void Deliver(IAPProductPrototype product)
    {
        Bought.BoughtProducts.Add(product.ID);
        Bought.TransactionHistory.Add(Guid.NewGuid().ToString("N"));
        var source = context.Services.Analytic.ConsumePendingIapRewardSource(product.ID);
        context.Services.Reward.GrantScoped(product.Rewards, source);
        context.Events.IAP.OnIapPurchased?.Invoke();
    }
}
