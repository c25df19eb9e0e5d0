namespace Tovlin.Monetization.Ads;

/// <summary>Lies over the game while an advert is on its way.</summary>
public sealed class CoffeeBreakView : Behaviour
{
    public Placement Content = null!;
    public Group CanvasBg = null!;
    public Group CanvasContent = null!;
    public Placement OriginalPosition = null!;
    public Label Duration = null!;
    public UIButton Cancel = null!;
    public SceneObject Loading = null!;
}
