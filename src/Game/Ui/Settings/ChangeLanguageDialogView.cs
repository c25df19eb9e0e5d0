namespace Tovlin.Ui.Settings;

public sealed class ChangeLanguageDialogView : BaseDialogView
{
    public GridView GridView = null!;
    public UIButton CloseButton = null!;

    /// <summary>The dialog opens from the settings, which lie over the top bar, so it must lie there, too.</summary>
    public ChangeLanguageDialogView() => CanvasType = CanvasType.OverTopBar;

    public override ViewType Type => TovlinViewType.ChangeLanguageDialogView;
}
