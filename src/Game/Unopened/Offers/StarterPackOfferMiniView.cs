/*
 * Fills the shop's card for a starter pack. Fill needs both a running starter pack and an offer in
 * the static repository under the given id. Texts, price and purchase come from the repository's
 * offer, while the info button opens the running one. Pictures are handled apart from this: Init
 * loads them and Dispose releases them.
 */
namespace Tovlin.Unopened.Offers;

/// <summary>The card of a starter pack. If none is available, the card doesn't change.</summary>
public sealed class StarterPackOfferMiniView : ShopItem<StarterPackShopData>, IAsyncInit, IDisposable
{
    [Wired]
    private Label _title = null!;
    [Wired]
    private Label _description = null!;
    [Wired]
    private Label _sale = null!;
    [Wired]
    private Label _price = null!;
    [Wired]
    private Label _originPrice = null!;
    [Wired]
    private UIButton _buy = null!;
    [Wired]
    private UIButton _info = null!;
    [Wired]
    private List<RemoteImage> _remoteImage = null!;

    public override void Fill(StarterPackShopData data)
    {
        // Checked before base.Fill, so that a failed check leaves the card's bindings as they were
        // too.
        if (_context.DynamicData.Offers.StarterPack.Current is not { } running
            || !_context.StaticData.Offers.Repository.Data.TryGetValue(data.OfferId, out var offer))
            return;
        base.Fill(data);
        _gameApi.ShowFullPrice(offer.IapId, offer.SalePercent, _price, _originPrice);
        (_title.Text, _description.Text, _sale.Text) = (Text(offer.Name), Text(offer.Advantages), $"-{offer.SalePercent}%");
        ReBindClick(_buy, () => _gameApi.Sell(offer, offer.IapId, ScreenType.shop));
        ReBindClick(_info, () => _gameApi.Offers.ShowView(running).Forget("opening the starter pack"));
    }

    public Task Init() => RemoteImage.LoadAll(_remoteImage);

    public void Dispose() => _remoteImage.ForEach(image => image.Dispose());
}
