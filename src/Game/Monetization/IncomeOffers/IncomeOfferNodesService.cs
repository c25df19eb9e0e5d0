using R3;

namespace Tovlin.Monetization.IncomeOffers;

/// <summary>Fills the cards of income offers in the markets, and sells the offers.</summary>
public sealed class IncomeOfferNodesService(Context context)
{
    private GameApi Api => context.Api;

    public IEnumerable<IncomeOfferPrototype> OffersOf(PropertyType market) =>
        context.StaticData.IncomeOffers.Repository.List.Where(offer => offer.Type == market);

    /// <summary>Fills the card of an offer that costs the game's money.</summary>
    /// <param name="view">The card.</param>
    /// <param name="offer">The offer.</param>
    /// <param name="onBuy">Called after a purchase.</param>
    /// <param name="onLowMoney">Called when the player has too little money.</param>
    /// <param name="collector">Its disposal ends the updates of the card.</param>
    public void FillSoftOffer(
        IncomeOfferView view, IncomeOfferPrototype offer, Action onBuy, Action? onLowMoney, CompositeDisposable collector)
    {
        FillCommon(view, offer);
        Api.UiTools.ButtonText(view.Button, Api.UiTools.MoneyText(offer.SoftCost));
        view.Button.ReBind(() => BuySoftOffer(offer, onLowMoney, onBuy));
        view.OnRefresh = Refresh;
        Refresh();
        if (!Api.IncomeOffers.IsBought(offer.ID))
            collector.Add(context.Events.Currency.OnCurrencyUpdated.Where(change => change.Type == CurrencyType.Money).Subscribe(
                _ => UpdateBuyButton(view, offer)));

        void Refresh()
        {
            ShowBought(view, offer);
            UpdateBuyButton(view, offer);
        }
    }

    /// <summary>Fills the card of an offer that costs real money.</summary>
    public void FillIapOffer(IncomeOfferView view, IncomeOfferPrototype offer, Action onBuy)
    {
        FillCommon(view, offer);
        ShowBought(view, offer);
        var product = Api.IAP.GetIapProductInfo(offer.Iap);
        Api.UiTools.ButtonText(view.Button, product is null ? "" : $"{product.CurrencyCode} {product.Price}");
        Api.UiTools.ButtonBuyInStore(view.Button);
        view.Button.ReBind(() => BuyIapOffer(offer, onBuy));
        view.OnRefresh = () => ShowBought(view, offer);
    }

    /// <summary>Buys the offer with the game's money.</summary>
    public void BuySoftOffer(IncomeOfferPrototype offer, Action? onLowMoney, Action onBuy)
    {
        Log.Info("Buy Soft Offer enter ");
        if (Api.IncomeOffers.IsBought(offer.ID))
            return;
        Log.Info("Buy Soft Offer BUY");
        if (!Api.IsEnoughMoney(offer.SoftCost))
        {
            onLowMoney?.Invoke();
            return;
        }

        Api.BuySoftIncomeOffer(offer.SoftCost, offer.ID);
        onBuy();
        context.Services.Analytic.BuySoftIncomeOffer(offer.ID);
    }

    /// <summary>Buys the offer with real money. The store's product has the offer as its reward, so this method doesn't add it.</summary>
    public void BuyIapOffer(IncomeOfferPrototype offer, Action onBuy)
    {
        Log.Info("Buy IAP Offer enter");
        if (Api.IncomeOffers.IsBought(offer.ID))
            return;
        Log.Info("Buy IAP Offer BUY");
        Api.IAP.BuyOffer(offer.Iap, offer.ID, () =>
        {
            onBuy();
            context.Services.Analytic.BuyIapIncomeOffer(offer.ID);
        });
    }

    private void FillCommon(IncomeOfferView view, IncomeOfferPrototype offer)
    {
        view.Title.Text = Text(offer.Title);
        view.Income.Text = $"+{offer.Income.ToReadableString()}{Text("label_text_per_month")}";
        Api.UiTools.DoSprite(view.Image, offer.Icon);
    }

    private void ShowBought(IncomeOfferView view, IncomeOfferPrototype offer)
    {
        var isBought = Api.IncomeOffers.IsBought(offer.ID);
        view.Check.SetActive(isBought);
        view.Button.Object.SetActive(!isBought);
    }

    private void UpdateBuyButton(IncomeOfferView view, IncomeOfferPrototype offer)
    {
        if (Api.IsEnoughMoney(offer.SoftCost))
            Api.UiTools.ButtonBuy(view.Button);
        else
            Api.UiTools.ButtonDisabled(view.Button);
    }
}
