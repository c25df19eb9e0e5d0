namespace Tovlin.Unopened.Screens;

/// <summary>A speech bubble with different backgrounds for the left and the right side.</summary>
public sealed class TextBubbleView : Component
{
    public Label Text = null!;
    public Placement Content = null!;
    public RowLayout Layout = null!;
    public SceneObject BgRight = null!;
    public SceneObject BgLeft = null!;
}
