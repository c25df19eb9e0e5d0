/*
 * Fills the shop's small card for the pack of boosters. The sale card that it extends shows the
 * price and binds the buttons; this class picks the product and hides the owned booster. Each Fill
 * that finds an offer also loads the two remote pictures, which Dispose releases.
 */
namespace Tovlin.Unopened.Offers;

/// <summary>The small card for all boosters except the one that the player has already.</summary>
public sealed class BoosterPackOfferMiniView : SaleOfferMiniView
{
    [Wired]
    private RemoteImage _art = null!;
    [Wired]
    private RemoteImage _artTop = null!;
    [Wired]
    private List<SceneObject> _contents = null!;

    protected override OfferType Kind => OfferType.BoosterPack;

    protected override string SaleSign => "-";

    public override void Fill(MiniOffersData data)
    {
        base.Fill(data);
        if (Current?.Prototype is not { } offer)
        {
            // Only the price is touched here; base.Fill has already cleared an earlier countdown.
            ShowPrice("", 0);
            return;
        }

        ShowSale(offer, data.Dynamic.Offers.BoosterPackProduct(offer));
        var owned = data.Dynamic.Offers.BoughtBoosterArt(data.Static.Offers);
        _contents.ShowOnly(art => art != owned);
        FadeInAfter(() => RemoteImage.LoadAll([_art, _artTop])).Forget("the pictures of the pack of boosters");
    }

    public override void Dispose()
    {
        _art.Dispose();
        _artTop.Dispose();
    }
}
