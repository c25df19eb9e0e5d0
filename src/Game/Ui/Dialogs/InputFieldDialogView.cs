namespace Tovlin.Ui.Dialogs;

public sealed class InputFieldDialogView : BaseDialogView
{
    public Label Title = null!;
    public TextField InputField = null!;

    /// <summary>Text about the hero's age. Hidden when the dialog asks for a code.</summary>
    public Label Info = null!;
    public UIButton Confirm = null!;
    public UIButton Close = null!;

    /// <summary>The settings lie over the top bar and can open this dialog, so it must lie there, too.</summary>
    public InputFieldDialogView() => CanvasType = CanvasType.OverTopBar;

    public override ViewType Type => TovlinViewType.InputFieldDialog;
}
