namespace Tovlin.Screens.Main.Widgets;

/// <summary>
/// The current goal on the main screen: what to do, the progress and the reward. A tap shows where to do it, or collects the reward.
/// </summary>
[FindsAnywhere]
public sealed class MainWindowGoalContent : GameBehaviour
{
    public SceneObject Content = null!;
    public AlertView Alert = null!;
    public UIButton Goal = null!;
    public UIButton Hint = null!;

    /// <summary>The picture of the first reward.</summary>
    public Image Icon = null!;
    public Panel Bg = null!;
    public PanelLook? ColorNormal;
    public PanelLook? ColorComplete;
    public Label HintText = null!;
    public ProgressBarWithSliderContentView HintProgress = null!;
    public ScaleYoYoAnimation Animation = null!;

    /// <summary>The amount of the first reward.</summary>
    public Label Reward = null!;

    private GoalContainer.Dynamic _dynamic = null!;
    private GameApi _api = null!;
    private Context _context = null!;

    public override void Construct(GameApi api, Context context)
    {
        base.Construct(api, context);
        (_api, _context, _dynamic) = (api, context, context.DynamicData.Goal);
        ReBindClick(Hint, OnHintClick);
    }

    public void UpdateStatus()
    {
        Content.SetActive(true);
        FillHint();
    }

    /// <summary>
    /// Shows the first reward, or the prize of a goal without rewards. Many rewards are a share of the salary, so call this when the salary
    /// changes.
    /// </summary>
    public void ShowReward()
    {
        if (_dynamic.Goal is not { Prototype: var prototype })
            return;
        var reward = prototype.Rewards.Count > 0 ? _context.Services.Reward.CreateReward(prototype.Rewards[0])?.Info : null;
        if (reward is not null)
            _context.Services.Sprites.SetSprite(Icon, reward.Icon).Forget("the picture of a goal's reward");
        var value = reward?.Value ?? prototype.GoalPrize;
        Reward.Text = value > 0 ? $"+{value.ToReadableString()}" : "";
    }

    private void FillHint()
    {
        Hint.Object.SetActive(_dynamic.Goal is not null);
        if (_dynamic.Goal is not { } goal)
            return;
        HintText.Text = Text(goal.Prototype.Title);
        ShowReward();
        var isComplete = goal.Status == GoalStatus.Completed;
        Bg.Look = isComplete ? ColorComplete : ColorNormal;
        if (isComplete)
        {
            Animation.Animate();
            HintProgress.SetAnimated(1, Text("work.completed"));
        }
        else
        {
            Animation.Stop();
            HintProgress.SetAnimated(goal.Progress.ProgressRatio, goal.Progress.ProgressString);
        }
    }

    private void OnHintClick()
    {
        if (_dynamic.Goal is not { } goal)
            return;
        if (goal.Status is GoalStatus.Locked or GoalStatus.Active || goal.Prototype.Category == CategoryType.Main)
            _api.GoToGoalTarget(goal);
        else if (goal.Status == GoalStatus.Completed)
            _api.ClaimQuest(goal);
    }
}
