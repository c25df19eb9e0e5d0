namespace Tovlin.Monetization.Ads;

/// <summary>Watch, or give a ticket?</summary>
public sealed class AdTicketsDialogView : BaseDialogView
{
    public Label TicketsAmount = null!;
    public UIButton TicketButton = null!;
    public UIButton AdButton = null!;
    public UIButton GoToShopButton = null!;
    public UIButton CloseButton = null!;
    public IapShopSmallLotView IapLotView = null!;

    /// <summary>Seen while no advert is there.</summary>
    public SceneObject AdButtonLoading = null!;

    public AdTicketsDialogView() => CanvasType = CanvasType.OverTopBar;

    public override ViewType Type => TovlinViewType.AdTicketsDialogView;
}
