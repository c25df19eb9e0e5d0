namespace Tovlin.Monetization.Ads;

/// <summary>Covers the game while an advert is being loaded.</summary>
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
