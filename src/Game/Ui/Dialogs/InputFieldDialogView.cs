namespace Tovlin.Ui.Dialogs;

public sealed class InputFieldDialogView : BaseDialogView
{
    public Label Title = null!;
    public TextField InputField = null!;

    /// <summary>What there is to know about the name's bearer.</summary>
    public Label Info = null!;
    public UIButton Confirm = null!;
    public UIButton Close = null!;

    /// <summary>Also the settings open it, which lie over the top bar.</summary>
    public InputFieldDialogView() => CanvasType = CanvasType.OverTopBar;

    public override ViewType Type => TovlinViewType.InputFieldDialog;
}
