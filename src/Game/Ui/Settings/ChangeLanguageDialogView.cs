namespace Tovlin.Ui.Settings;

public sealed class ChangeLanguageDialogView : BaseDialogView
{
    public GridView GridView = null!;
    public UIButton CloseButton = null!;

    /// <summary>It is opened from the settings, which lie over the top bar.</summary>
    public ChangeLanguageDialogView() => CanvasType = CanvasType.OverTopBar;

    public override ViewType Type => TovlinViewType.ChangeLanguageDialogView;
}
