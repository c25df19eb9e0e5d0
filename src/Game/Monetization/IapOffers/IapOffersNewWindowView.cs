namespace Tovlin.Monetization.IapOffers;

/// <summary>The window of an offer. It shows a copy of one of its five layouts.</summary>
public sealed class IapOffersNewWindowView : BaseDialogView
{
    public Placement Container = null!;
    public IapOfferNoAds NoAdsTemplate = null!;
    public IapOfferX1 X1Template = null!;
    public IapOfferX2 X2Template = null!;
    public IapOfferX3 X3Template = null!;
    public IapOfferBundle BundleTemplate = null!;

    public override ViewType Type => TovlinViewType.IapOffersNewWindowView;
}
