/*
 * Fills a card from the current offer: prices, texts, banner, buttons and countdown. Each subclass
 * names its offer type through Kind, and can change the sign before the sale or add a picture.
 * Fill calls the base first and then reads Current; without an offer it leaves the rest of the
 * card untouched. Dispose releases the pictures through the sprite service.
 */
namespace Tovlin.Monetization.Offers.Cards;

/// <summary>A card with a banner, a few words, and a price that is reduced.</summary>
public abstract class BannerOfferMiniView : MiniOfferView
{
    [Wired]
    private Label _title = null!;
    [Wired]
    private Label _description = null!;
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
    private Image _banner = null!;

    /// <summary>
    /// Stands directly before the percentage: a sale of 30 reads "30%" by default, and "-30%" where
    /// a subclass returns "-".
    /// </summary>
    protected virtual string SaleSign => "";

    public override void Fill(MiniOffersData data)
    {
        base.Fill(data);
        if (Current?.Prototype is not { } offer)
            return;
        Api.ShowFullPrice(offer.IapId, offer.SalePercent, _price, _originPrice);
        (_title.Text, _description.Text, _sale.Text) = (Text(offer.Name), Text(offer.Advantages), $"{SaleSign}{offer.SalePercent}%");
        ShowPicture(_banner, offer.MiniWidgetKey);
        ReBindClick(_buy, () => Buy(offer, offer.IapId));
        ReBindClick(_info, ShowInfo);
        CountDown(_cooldown);
    }

    public override void Dispose() => _data?.SpriteService.Release(_banner);
}

public sealed class BoosterOfferMiniView : BannerOfferMiniView
{
    [Wired]
    private Image _icon = null!;

    protected override OfferType Kind => OfferType.Booster;

    public override void Fill(MiniOffersData data)
    {
        base.Fill(data);
        // Needs its own check, because the base method's early return without an offer still leads
        // back here.
        if (Current is { } offer)
            ShowPicture(_icon, offer.Prototype.IconKey);
    }

    public override void Dispose()
    {
        base.Dispose();
        // The base releases only the banner, so the icon has to be released here.
        _data?.SpriteService.Release(_icon);
    }
}

public sealed class NoAdInStoryOfferMiniView : BannerOfferMiniView
{
    protected override OfferType Kind => OfferType.NoAdInStory;

    protected override string SaleSign => "-";
}

public sealed class NoInterstitialMiniView : BannerOfferMiniView
{
    protected override OfferType Kind => OfferType.NoInterstitial;
}
