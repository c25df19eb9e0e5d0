/*
 * Sets up what small cards with one discounted product share. A subclass calls ShowSale in its
 * Fill, but after base.Fill, which stores the data that prices and purchases need and clears the
 * Collector, where the countdown is kept.
 */
namespace Tovlin.Unopened.Offers;

/// <summary>A small card with one product at a reduced price, for a limited time.</summary>
public abstract class SaleOfferMiniView : MiniOfferView
{
    [Wired]
    private Label _sale = null!;
    [Wired]
    private Label _cooldown = null!;
    [Wired]
    private Label _price = null!;
    [Wired]
    private Label _originPrice = null!;
    [Wired]
    private UIButton _buy = null!;
    [Wired]
    private UIButton _info = null!;

    /// <summary>
    /// Stands before the percentage: "-" and 30 give "-30%".
    /// </summary>
    protected virtual string SaleSign => "";

    protected void ShowSale(OfferPrototype offer, string productId)
    {
        ShowPrice(productId, offer.SalePercent);
        _sale.Text = $"{SaleSign}{offer.SalePercent}%";
        ReBindClick(_buy, () => Buy(offer, productId));
        ReBindClick(_info, ShowInfo);
        CountDown(_cooldown);
    }

    protected void ShowPrice(string productId, int percent) => Api.ShowFullPrice(productId, percent, _price, _originPrice);
}
