namespace Tovlin.Tutorials.Windows;

/// <summary>The stack of flyers. While it lies there, a tap anywhere hands one out.</summary>
public sealed class FtueFlyersWindowView : OverlayWindowView
{
    public ParticleBurst FlyersParticle = null!;
    public Button FlyersTapArea = null!;
    public Label FlyersIncomeParticle = null!;

    public override ViewType Type => TovlinViewType.FtueFlyersWindowView;
}
