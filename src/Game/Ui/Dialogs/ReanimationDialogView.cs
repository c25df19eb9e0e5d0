namespace Tovlin.Ui.Dialogs;

public sealed class ReanimationDialogView : BaseDialogView
{
    public Label Title = null!;
    public Label Description = null!;

    public EveningView Evening = null!;

    /// <summary>Hides the everyday.</summary>
    public Group Dusk = null!;

    /// <summary>Gets up again when that costs nothing.</summary>
    public UIButton GiveUpButton = null!;
    public UIButton AdButton = null!;
    public UIButton CloseButton = null!;
    public ProgressBarContent ProgressBarContent = null!;

    /// <summary>Lies over the shop or the settings, too, if that is where the player is.</summary>
    public ReanimationDialogView()
    {
        if (ApplicationRoot.Context?.DynamicData.UI.CurrentOpenTypedViewCell.Value is { CanvasType: CanvasType.OverTopBar })
            CanvasType = CanvasType.OverTopBar;
    }

    public override ViewType Type => TovlinViewType.ReanimationDialogView;

    protected override bool ClosesBeside => false;
}
