namespace Tovlin.Monetization.IncomeOffers;

/// <summary>The card of an offer that brings more money every month.</summary>
public sealed class IncomeOfferView : RefreshingCell
{
    public Label Title = null!;
    public Label Income = null!;
    public Image Image = null!;

    /// <summary>Bought already.</summary>
    public SceneObject Check = null!;
    public UIButton Button = null!;
}
