namespace Tovlin.Unopened.Windows;

/// <summary>Shown while a store processes a purchase. The game is paused until the caller removes the window.</summary>
public sealed class IapWaitWindowView : PausedTypedView
{
    public IapWaitWindowView() => CanvasType = CanvasType.Dialog;

    public override ViewType Type => TovlinViewType.IapWaitWindowView;
}
