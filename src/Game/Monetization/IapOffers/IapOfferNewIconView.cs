namespace Tovlin.Monetization.IapOffers;

/// <summary>An open offer on the main screen.</summary>
public sealed class IapOfferNewIconView : Behaviour
{
    public Image Icon = null!;
    public Label Timer = null!;
    public UIButton Button = null!;
}
