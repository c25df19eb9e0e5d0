/*
 * Fills small offer cards from the current offer. The base Fill runs first, then the card adds its
 * sale, texts and pictures; a subclass names its offer type through Kind. Pictures shown in Fill
 * are released in Dispose, so a subclass that shows another one has to extend both.
 */
namespace Tovlin.Unopened.Offers;

/// <summary>A small card with a banner, a text and a reduced price.</summary>
public abstract class BannerOfferMiniView : SaleOfferMiniView
{
    [Wired]
    private Label _title = null!;
    [Wired]
    private Label _description = null!;
    [Wired]
    private Image _banner = null!;

    public override void Fill(MiniOffersData data)
    {
        base.Fill(data);
        // Without a current offer or its prototype, this method leaves the texts and the banner
        // untouched.
        if (Current?.Prototype is not { } offer)
            return;
        ShowSale(offer, offer.IapId);
        (_title.Text, _description.Text) = (Text(offer.Name), Text(offer.Advantages));
        ShowPicture(_banner, offer.MiniWidgetKey);
    }

    /// <summary>
    /// While _data is null there is no sprite service to call, so nothing is released.
    /// </summary>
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
        if (Current is { } offer)
            ShowPicture(_icon, offer.Prototype.IconKey);
    }

    public override void Dispose()
    {
        // The base releases only the banner, so the icon needs its own call.
        base.Dispose();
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
