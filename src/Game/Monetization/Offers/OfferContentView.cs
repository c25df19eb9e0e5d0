/*
 * Fills one offer's panel and wires its buy button; the window that owns the panel binds Close
 * itself.
 */
namespace Tovlin.Monetization.Offers;

/// <summary>The texts, prices and buttons of an offer.</summary>
public sealed class OfferContentView : GameBehaviour
{
    public Label Description = null!;
    public Label Title = null!;
    public Label Price = null!;
    public Label Sale = null!;
    public Label OriginPrice = null!;
    public UIButton BuyOffer = null!;
    public UIButton Close = null!;

    private GameApi _api = null!;

    public override void Construct(GameApi api, Context context) => _api = api;

    public void Fill(OffersDynamicInfo info)
    {
        Collector.Clear();
        var offer = info.Prototype;
        // For an unknown product this returns null and leaves both price labels with their former
        // texts.
        _api.ShowIncreasedPrice(offer.IapId, offer.SalePercent, Price, OriginPrice);
        (Sale.Text, Description.Text, Title.Text) = ($"-{offer.SalePercent}%", Text(offer.Description), Text(offer.Name));
        // Pressing Close after the attempt runs whatever handler the owning window has bound to
        // it.
        ReBindClick(BuyOffer, () => _api.Sell(offer, offer.IapId, ScreenType.main, onEnd: Close.Button.Press));
        Object.SetActive(true);
    }

    public void Hide() => Object.SetActive(false);
}
