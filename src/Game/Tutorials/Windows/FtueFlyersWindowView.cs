namespace Tovlin.Tutorials.Windows;

/// <summary>The window with the flyers and the street. While the tap area is active, each tap gives away a flyer.</summary>
public sealed class FtueFlyersWindowView : OverlayWindowView
{
    public ParticleBurst FlyersParticle = null!;
    public Button FlyersTapArea = null!;
    public Label FlyersIncomeParticle = null!;

    public Group Street = null!;

    /// <summary>The template of a person who takes a flyer and walks on.</summary>
    public ClipPlayer Passer = null!;

    /// <summary>The pictures of these people, which are used in turn.</summary>
    public Sprite[] People = [];

    /// <summary>The scenes in the street. Each activation of the tap area plays the next one.</summary>
    public List<FlyerScene> Scenes = null!;

    public override ViewType Type => TovlinViewType.FtueFlyersWindowView;
}
