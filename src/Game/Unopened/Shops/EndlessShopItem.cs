using R3;

namespace Tovlin.Unopened.Shops;

/// <summary>The shop's card for a booster that is available at its normal price until the player buys it.</summary>
public sealed class EndlessShopItem : ShopItem<EndlessShopData>, IDisposable
{
    [Wired]
    private Label _title = null!;
    [Wired]
    private Label _description = null!;
    [Wired]
    private Image _banner = null!;
    [Wired]
    private UIButton _buy = null!;

    public override void Fill(EndlessShopData data)
    {
        base.Fill(data);
        Collector.Clear();
        if (_context.StaticData.Offers.Repository.Get(data.OfferId) is not { } offer)
            return;
        ReBindClick(_buy, () => _gameApi.IAP.BuyOffer(offer.AdditionalIapId, offer.ID, () => OnBought(offer)));
        UpdateStatus(offer);
        Collector.Add(_context.DynamicData.UI.ClosedViewStream.Subscribe(_ => UpdateStatus(offer)));
        (_title.Text, _description.Text) = (Text(offer.Name), Text(offer.Advantages));
        _gameApi.ShowPrice(offer.AdditionalIapId, _buy.Label);
        AppearWithBanner(offer.MiniWidgetKey).Forget("the banner of an offer");
    }

    public void Dispose() => Sprites.Release(_banner);

    /// <summary>
    /// Hides the button if the booster was bought. Offers that were never active are only listed among the permanent ones, so both lists
    /// are checked.
    /// </summary>
    private void UpdateStatus(OfferPrototype offer)
    {
        var offers = _context.DynamicData.Offers;
        var isBought = offers.BoughtOffers.GetValueOrDefault(OfferType.Booster)?.Contains(offer.ID) == true
            || offers.PermanentBoughtOffers.Contains(offer.ID);
        _buy.Object.SetActive(!isBought);
    }

    private void OnBought(OfferPrototype offer)
    {
        _buy.Deactivate();
        _gameApi.Offers.BuyWithoutOfferPrice(offer.ID, isPermanent: true);
    }

    private async Task AppearWithBanner(string key)
    {
        var group = Object.GetOrAdd<Group>();
        group.Alpha = 0;
        await Sprites.SetIapIconSprite(_banner, key);
        group.SetAlpha(1);
    }
}
