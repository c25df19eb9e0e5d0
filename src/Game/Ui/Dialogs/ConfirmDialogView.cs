namespace Tovlin.Ui.Dialogs;

public sealed class ConfirmDialogView : BaseDialogView
{
    public Label Title = null!;
    public Image Art = null!;
    public Label Info = null!;

    /// <summary>Empty and switched off, but for great moments.</summary>
    public SceneObject Scene = null!;
    public UIButton CloseButton = null!;
    public List<UIButton> Buttons = null!;

    public ConfirmDialogView() => CanvasType = CanvasType.OverTopBar;

    public override ViewType Type => TovlinViewType.ConfirmDialogView;
}
