namespace Tovlin.Unopened.Windows;

/// <summary>Asks the player to wait, and blocks all taps. The caller must remove it.</summary>
public sealed class LoadingDialogView : TypedView
{
    public LoadingDialogView() => CanvasType = CanvasType.Dialog;

    public override ViewType Type => TovlinViewType.LoadingDialog;
}
