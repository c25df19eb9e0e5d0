namespace Tovlin.Ui.Dialogs;

public sealed class ConfirmDialogView : BaseDialogView
{
    public Label Title = null!;
    public Image Art = null!;
    public Label Info = null!;

    /// <summary>The place of <see cref="ConfirmDialogService.Data.Scene"/> or its drawing. Switched off when there is none.</summary>
    public SceneObject Scene = null!;
    public UIButton CloseButton = null!;
    public List<UIButton> Buttons = null!;

    /// <summary>Holds the two buttons that stand side by side.</summary>
    public SceneObject Pair = null!;

    public ConfirmDialogView() => CanvasType = CanvasType.OverTopBar;

    public override ViewType Type => TovlinViewType.ConfirmDialogView;

    /// <summary>
    /// Moves the dialog into the lower half of the screen and removes the dark background. Taps beside the dialog are still caught.
    /// </summary>
    public void StandLow()
    {
        Content.AnchoredPosition = new(0, -World.Root.Placement.Height / 4);
        LiftVeil();
    }
}
