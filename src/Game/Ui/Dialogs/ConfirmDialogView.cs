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

    /// <summary>Holds the two that stand side by side.</summary>
    public SceneObject Pair = null!;

    public ConfirmDialogView() => CanvasType = CanvasType.OverTopBar;

    public override ViewType Type => TovlinViewType.ConfirmDialogView;

    /// <summary>Into the lower half of the screen, without a veil. Taps beside it are still caught.</summary>
    public void StandLow()
    {
        Content.AnchoredPosition = new(0, -World.Root.Placement.Height / 4);
        LiftVeil();
    }
}
