namespace Tovlin.Monetization.IncomeOffers;

/// <summary>The card of an offer that permanently raises the monthly income.</summary>
public sealed class IncomeOfferView : RefreshingCell
{
    public Label Title = null!;
    public Label Income = null!;
    public Image Image = null!;

    /// <summary>Shown when the player has bought the offer.</summary>
    public SceneObject Check = null!;
    public UIButton Button = null!;
}
