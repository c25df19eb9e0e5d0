namespace Tovlin.Unopened.Windows;

/// <summary>Asks for a moment's patience, and takes all taps meanwhile. Whoever shows it removes it.</summary>
public sealed class LoadingDialogView : TypedView
{
    public LoadingDialogView() => CanvasType = CanvasType.Dialog;

    public override ViewType Type => TovlinViewType.LoadingDialog;
}
