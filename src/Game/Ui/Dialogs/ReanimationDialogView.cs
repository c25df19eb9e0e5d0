namespace Tovlin.Ui.Dialogs;

public sealed class ReanimationDialogView : BaseDialogView
{
    public Label Title = null!;
    public Label Description = null!;

    public EveningView Evening = null!;

    /// <summary>An evening sky that covers the main screen at the end of the hero's years.</summary>
    public Group Dusk = null!;

    /// <summary>Lets the hero go at the end of his years. If he is ill or sad, this button lets him recover.</summary>
    public UIButton GiveUpButton = null!;
    public UIButton AdButton = null!;
    public UIButton CloseButton = null!;
    public ProgressBarContent ProgressBarContent = null!;

    /// <summary>The dialog lies over the top bar if the current window does, for example the shop or the settings.</summary>
    public ReanimationDialogView()
    {
        if (ApplicationRoot.Context?.DynamicData.UI.CurrentOpenTypedViewCell.Value is { CanvasType: CanvasType.OverTopBar })
            CanvasType = CanvasType.OverTopBar;
    }

    public override ViewType Type => TovlinViewType.ReanimationDialogView;

    protected override bool ClosesBeside => false;
}
