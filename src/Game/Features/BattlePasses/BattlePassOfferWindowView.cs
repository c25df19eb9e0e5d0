namespace Tovlin.Features.BattlePasses;

/// <summary>The window that offers the premium pass, with its price.</summary>
public sealed class BattlePassOfferWindowView : TypedViewWithCloseButton
{
    public Button CloseButton = null!;
    public Button BuyButton = null!;
    public Label OldPrice = null!;
    public Label Price = null!;

    public override ViewType Type => TovlinViewType.BattlePassOfferWindowView;
}
