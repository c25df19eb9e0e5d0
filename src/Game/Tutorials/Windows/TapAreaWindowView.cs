namespace Tovlin.Tutorials.Windows;

/// <summary>An invisible area for taps that covers everything else.</summary>
public sealed class TapAreaWindowView : OverlayWindowView
{
    public UiTapArea TapArea = null!;

    public TapAreaWindowView() => CanvasType = CanvasType.OverTopBar;

    public override ViewType Type => TovlinViewType.TapAreaWindowView;
}
