namespace Tovlin.Unopened.Screens;

/// <summary>The parts of a bubble that has a shape for either side.</summary>
public sealed class TextBubbleView : Component
{
    public Label Text = null!;
    public Placement Content = null!;
    public RowLayout Layout = null!;
    public SceneObject BgRight = null!;
    public SceneObject BgLeft = null!;
}
