namespace Tovlin.Tutorials.Windows;

/// <summary>The stack of flyers, and the street where they go. While the stack lies there, a tap anywhere hands one out.</summary>
public sealed class FtueFlyersWindowView : OverlayWindowView
{
    public ParticleBurst FlyersParticle = null!;
    public Button FlyersTapArea = null!;
    public Label FlyersIncomeParticle = null!;

    public Group Street = null!;

    /// <summary>Somebody who takes a flyer and hurries on.</summary>
    public ClipPlayer Passer = null!;

    /// <summary>Whom one meets in the street, one after the other.</summary>
    public Sprite[] People = [];

    /// <summary>One for each time that the stack is laid out.</summary>
    public List<FlyerScene> Scenes = null!;

    public override ViewType Type => TovlinViewType.FtueFlyersWindowView;
}
