namespace Tovlin.Unopened.Windows;

/// <summary>The dialog with the income of a business, what the next star adds to it, and two ways to get that star.</summary>
public sealed class UpgradeBusinessDialogView : BaseDialogView
{
    public Label Title = null!;
    public Label IncomeText = null!;
    public Label AddIcomeText = null!;
    public Button Close = null!;
    public UIButton AdButton = null!;
    public UIButton UpgradeButton = null!;
    public Placement FxPositionStart = null!;
    public Placement FxPositionEnd = null!;
    public Placement IncomeOld = null!;
    public Placement IncomeNew = null!;

    public override ViewType Type => TovlinViewType.UpgradeBusinessDialogView;
}
