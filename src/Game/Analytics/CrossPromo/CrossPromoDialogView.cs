namespace Tovlin.Analytics.CrossPromo;

/// <summary>The offer of one game. The shop opens it, too, so it lies over the top bar.</summary>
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
