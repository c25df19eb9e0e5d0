namespace Tovlin.Screens.Money;

/// <summary>The dialog with the income from the time when the game was closed.</summary>
public sealed class OfflineIncomeDialogView : BaseDialogView
{
    public Label OfflineIncome = null!;
    public Label Info = null!;

    /// <summary>Doubles the income, for an advert.</summary>
    public UIButton AdButton = null!;
    public UIButton ClaimButton = null!;
    public UIButton CloseButton = null!;

    public override ViewType Type => TovlinViewType.OfflineIncomeDialogView;

    protected override bool ClosesBeside => false;
}
