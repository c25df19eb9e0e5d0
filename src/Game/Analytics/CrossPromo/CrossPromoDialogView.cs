namespace Tovlin.Analytics.CrossPromo;

/// <summary>The dialog that recommends a game. It covers the top bar, because it can also be opened from the shop.</summary>
public abstract class CrossPromoDialogView : BaseDialogView
{
    public UIButton InstallButton = null!;
    public UIButton CloseButton = null!;
    public Label MoneyText = null!;

    protected CrossPromoDialogView() => CanvasType = CanvasType.OverTopBar;
}

public sealed class CrossPromoTVDialogView : CrossPromoDialogView
{
    public override ViewType Type => TovlinViewType.CrossPromoTVDialogView;
}
