namespace Tovlin.Monetization.Ads;

/// <summary>The dialog that offers an advert or a ticket for a reward.</summary>
public sealed class AdTicketsDialogView : BaseDialogView
{
    public Label TicketsAmount = null!;
    public UIButton TicketButton = null!;
    public UIButton AdButton = null!;
    public UIButton GoToShopButton = null!;
    public UIButton CloseButton = null!;
    public IapShopSmallLotView IapLotView = null!;

    /// <summary>Shown while no advert is available.</summary>
    public SceneObject AdButtonLoading = null!;

    public AdTicketsDialogView() => CanvasType = CanvasType.OverTopBar;

    public override ViewType Type => TovlinViewType.AdTicketsDialogView;
}
