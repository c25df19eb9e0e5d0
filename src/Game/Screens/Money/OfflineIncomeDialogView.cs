namespace Tovlin.Screens.Money;

/// <summary>Welcomes the player back.</summary>
public sealed class OfflineIncomeDialogView : BaseDialogView
{
    public Label OfflineIncome = null!;
    public Label Info = null!;

    /// <summary>Twice as much, for a video.</summary>
    public UIButton AdButton = null!;
    public UIButton ClaimButton = null!;
    public UIButton CloseButton = null!;

    public override ViewType Type => TovlinViewType.OfflineIncomeDialogView;

    protected override bool ClosesBeside => false;
}
