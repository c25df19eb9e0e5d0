namespace Tovlin.Features.BattlePasses;

/// <summary>Sells the premium pass. The payment itself unlocks it, as the reward of the product.</summary>
public sealed class BattlePassOfferScreenService(Context context, GameApi api, UiService ui) : BaseScreenService(context, api, ui)
{
    private const string ProductId = "iap.bosspass";

    private bool _closed;
    private bool _buy;

    public override ViewType ViewType => TovlinViewType.BattlePassOfferWindowView;

    /// <summary>Returns whether the player bought the pass. A payment that is still being processed counts as bought.</summary>
    public async Task<bool> Show()
    {
        (_closed, _buy) = (false, false);

        // Shown directly: the queue of windows would wait until the battle pass below this window closes.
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
