namespace Tovlin.Unopened.Windows;

/// <summary>For a store that takes its time over a purchase: life stands still until whoever showed it takes it away.</summary>
public sealed class IapWaitWindowView : PausedTypedView
{
    public IapWaitWindowView() => CanvasType = CanvasType.Dialog;

    public override ViewType Type => TovlinViewType.IapWaitWindowView;
}
