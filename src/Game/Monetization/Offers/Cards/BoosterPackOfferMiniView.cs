/*
 * Fills the card of the booster pack, whose product is worked out from the player's data rather
 * than read from the offer alone. Fill sets the prices first, then the contents, buttons and
 * countdown, and finally starts loading the two remote pictures. Dispose lets go of both pictures.
 */
namespace Tovlin.Monetization.Offers.Cards;

/// <summary>All boosters but the one that the player has, on one card.</summary>
public sealed class BoosterPackOfferMiniView : MiniOfferView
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
    [Wired]
    private RemoteImage _art = null!;
    [Wired]
    private RemoteImage _artTop = null!;
    [Wired]
    private List<SceneObject> _contents = null!;

    protected override OfferType Kind => OfferType.BoosterPack;

    public override void Fill(MiniOffersData data)
    {
        base.Fill(data);
        var offer = Current?.Prototype;
        var productId = offer is null ? "" : data.Dynamic.Offers.BoosterPackProduct(offer);
        // Also runs without an offer, then with an empty product id and a sale of 0; only the
        // steps below need an offer.
        Api.ShowFullPrice(productId, offer?.SalePercent ?? 0, _price, _originPrice);
        if (offer is null)
            return;
        _sale.Text = $"-{offer.SalePercent}%";
        var owned = data.Dynamic.Offers.BoughtBoosterArt(data.Static.Offers);
        _contents.ShowOnly(art => art != owned);
        // Buys the same product id that the price was shown for, so the two can't differ.
        ReBindClick(_buy, () => Buy(offer, productId));
        ReBindClick(_info, ShowInfo);
        CountDown(_cooldown);
        // Not awaited, so the texts and buttons are set without waiting for the pictures.
        FadeInAfter(() => RemoteImage.LoadAll([_art, _artTop])).Forget("the pictures of the pack of boosters");
    }

    public override void Dispose()
    {
        _art.Dispose();
        _artTop.Dispose();
    }
}
