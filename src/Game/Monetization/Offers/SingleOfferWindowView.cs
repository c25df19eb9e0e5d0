/*
 * Fills the window from the money offer's view data. Prices come from the shared price helper, the
 * reward from the product table, and the countdown from the offer's cooldown event.
 */
namespace Tovlin.Monetization.Offers;

/// <summary>The window that offers more money than usual for the same price.</summary>
public sealed class SingleOfferWindowView : OfferWindow
{
    public Label Reward = null!;
    public Label Price = null!;
    public Label Sale = null!;
    public Label Cooldown = null!;
    public Label OriginPrice = null!;
    public UIButton BuyOffer = null!;

    public override ViewType Type => TovlinViewType.SingleOfferWindowView;

    protected override void Fill(ViewData data)
    {
        if (data is not SingleOfferViewData { Data.Prototype: var offer } single)
            return;
        _api.ShowIncreasedPrice(offer.IapId, offer.SalePercent, Price, OriginPrice);
        Sale.Text = $"+ {offer.SalePercent} %";
        if (single.IAPStatic.GetIAPPrototype(offer.IapId) is { } product)
            Reward.Text = product.GoldAmount();
        // Cleared on filling, not on buying, so the flag stays off even if the player closes the
        // window without a purchase.
        _offersDynamicData.MoneyOffer.NeedToShow = false;
        BindBuy(BuyOffer, offer, offer.IapId);
        // Sets the first text directly; later values arrive through the event.
        ShowTime(single.Data.Cooldown);
        Subscribe(single.Events.MoneyOffer.CooldownChange, ShowTime);
    }

    private void ShowTime(TimeSpan left) => Cooldown.Text = left.ToClock();
}
