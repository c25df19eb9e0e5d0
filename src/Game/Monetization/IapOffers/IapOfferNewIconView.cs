namespace Tovlin.Monetization.IapOffers;

/// <summary>The icon of an offer on the main screen, with the time that is left.</summary>
public sealed class IapOfferNewIconView : Behaviour
{
    public Image Icon = null!;
    public Label Timer = null!;
    public UIButton Button = null!;
}
