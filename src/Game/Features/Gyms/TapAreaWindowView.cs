namespace Tovlin.Features.Gyms;

/// <summary>Nothing but a place to tap, over everything else.</summary>
public sealed class TapAreaWindowView : BaseScreenWindowView
{
    public UiTapArea TapArea = null!;

    public TapAreaWindowView() => CanvasType = CanvasType.OverTopBar;

    public override ViewType Type => TovlinViewType.TapAreaWindowView;
}
