namespace Tovlin.Tutorials.Windows;

/// <summary>Nothing but a place to tap, over everything else.</summary>
public sealed class TapAreaWindowView : OverlayWindowView
{
    public UiTapArea TapArea = null!;

    public TapAreaWindowView() => CanvasType = CanvasType.OverTopBar;

    public override ViewType Type => TovlinViewType.TapAreaWindowView;
}
