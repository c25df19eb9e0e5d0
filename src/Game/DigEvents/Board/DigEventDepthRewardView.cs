namespace Tovlin.DigEvents.Board;

/// <summary>A depth in the list beside the board, with its reward and the progress to the next depth.</summary>
[FindsAnywhere]
public sealed class DigEventDepthRewardView : Behaviour
{
    public Group Group = null!;
    public Label DepthText = null!;
    public SceneObject RewardContainer = null!;
    public Image Icon = null!;
    public Slider Progress = null!;
    public SceneObject Ready = null!;
    public SceneObject CheckBox = null!;
    public Button Button = null!;
}
