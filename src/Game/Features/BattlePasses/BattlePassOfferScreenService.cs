namespace Tovlin.Features.BattlePasses;

/// <summary>Sells the premium pass. The pass itself comes as the reward of the product.</summary>
public sealed class BattlePassOfferScreenService(Context context, GameApi api, UiService ui) : BaseScreenService(context, api, ui)
{
    private const string ProductId = "iap.bosspass";

    private bool _closed;
    private bool _buy;

    public override ViewType ViewType => TovlinViewType.BattlePassOfferWindowView;

    /// <summary>Returns whether it was bought, also when the payment takes its time.</summary>
    public async Task<bool> Show()
    {
        (_closed, _buy) = (false, false);

        // Not through the queue of windows: that waits for the ladder below this one to close.
        await ShowAsyncInner(new());
        await Flow.Until(() => _closed || _buy || !BaseView.Exists());
        var isBought = _buy && await Purchase();
        await HideAsync();
        return isBought;
    }

    protected override Task OnBeforeAppear(TypedView view, ViewData viewData)
    {
        var offer = (BattlePassOfferWindowView)view;
        if (Api.IAP.GetIapProductInfo(ProductId) is { } product)
        {
            offer.Price.Text = Api.UiTools.IapPriceText(product);
            offer.OldPrice.Text = Api.UiTools.IapPriceText(product with { Price = product.Price * 2 });
        }

        offer.CloseButton.ReBind(() => _closed = true);
        offer.BuyButton.ReBind(() => _buy = true);
        return Task.CompletedTask;
    }

    private async Task<bool> Purchase()
    {
        PURCHASE_STATUS? result = null;
        Api.IAP.Buy(ProductId, status => result = status, jobIncomeBucket: "iapShopPurchase", jobIncomeDetailId: ProductId);
        await Flow.Until(() => result is not null);
        return result is PURCHASE_STATUS.SUCCESS or PURCHASE_STATUS.PROCESSING;
    }
}
