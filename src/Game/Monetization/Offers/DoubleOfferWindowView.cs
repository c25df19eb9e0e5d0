/*
 * Fills two columns from a single offer, the second one from its additional product and
 * percentage. Data of another type leaves the window unfilled. The countdown is set once from the
 * data and then follows the offer's cooldown event.
 */
namespace Tovlin.Monetization.Offers;

/// <summary>The window that offers two sums of money, each at its own price.</summary>
public sealed class DoubleOfferWindowView : OfferWindow
{
    public Label Cooldown = null!;
    public Label FirstReward = null!;
    public Label FirstSale = null!;
    public Label FirstPrice = null!;
    public Label FirstOriginPrice = null!;
    public UIButton BuyFirstOffer = null!;
    public Label SecondReward = null!;
    public Label SecondSale = null!;
    public Label SecondPrice = null!;
    public Label SecondOriginPrice = null!;
    public UIButton BuySecondOffer = null!;

    public override ViewType Type => TovlinViewType.DoubleOfferWindowView;

    protected override void Fill(ViewData data)
    {
        if (data is not DoubleOfferViewData { Data.Prototype: var offer } pair)
            return;
        // The sum comes from the product that this call returns; on null the reward label keeps
        // its earlier text.
        if (_api.ShowIncreasedPrice(offer.IapId, offer.SalePercent, FirstPrice, FirstOriginPrice) is { } first)
            FirstReward.Text = first.Prototype.GoldAmount();
        if (_api.ShowIncreasedPrice(offer.AdditionalIapId, offer.AdditionalSalePercent, SecondPrice, SecondOriginPrice) is { } second)
            SecondReward.Text = second.Prototype.GoldAmount();
        (FirstSale.Text, SecondSale.Text) = ($"+ {offer.SalePercent} %", $"+ {offer.AdditionalSalePercent} %");
        // Cleared only after the data has proved to be right, so a window without a valid offer
        // doesn't use up the request to show it.
        _offersDynamicData.DoubleMoneyOffer.NeedToShow = false;
        BindBuy(BuyFirstOffer, offer, offer.IapId, placement: 1);
        BindBuy(BuySecondOffer, offer, offer.AdditionalIapId, placement: 2);
        ShowTime(pair.Data.Cooldown);
        // The subject doesn't replay earlier values, which is why the time is also shown directly
        // beforehand.
        Subscribe(pair.Events.DoubleMoneyOffer.CooldownChange, ShowTime);
    }

    private void ShowTime(TimeSpan left) => Cooldown.Text = left.ToTimerWithoutSymbol();
}
