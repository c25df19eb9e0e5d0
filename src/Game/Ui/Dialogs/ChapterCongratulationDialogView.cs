namespace Tovlin.Ui.Dialogs;

/// <summary>The dialog that announces a new chapter of the career.</summary>
public sealed class ChapterCongratulationDialogView : BaseDialogView
{
    public Label Chapter = null!;
    public Label Info = null!;

    /// <summary>The first job of the chapter.</summary>
    public Image Job = null!;
    public DaskAnimationController Hero = null!;
    public UIButton Close = null!;

    public override ViewType Type => TovlinViewType.ChapterCongratulationDialogView;
}
