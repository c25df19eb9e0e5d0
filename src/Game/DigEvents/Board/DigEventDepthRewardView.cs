namespace Tovlin.DigEvents.Board;

/// <summary>A depth on the line beside the board, with its prize and the way on to the next.</summary>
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
