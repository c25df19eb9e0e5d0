namespace Tovlin.Progression.Rewards;

/// <summary>Queues a story, even if the player has seen it before.</summary>
public sealed class StoryReward : RewardBase, IHiddenReward
{
    private string _id = "";

    public override void Apply()
    {
        Api.Ui.ReturnToMainView().Forget("returning to the main screen for a story");
        Api.Story.PushToQueue(_id);
    }

    protected override void Read(object? data)
    {
        _id = Written(data);
        Info = new RewardInfoWithDescription("", "", -1, "1", "");
    }
}

/// <summary>Queues the story whose id is "action_event_" and the value.</summary>
public sealed class EventStartReward : RewardBase
{
    private string _suffix = "";

    public override void Apply() => Api.Story.PushToQueue("action_event_" + _suffix);

    protected override void Read(object? data)
    {
        _suffix = Written(data);
        Info = new RewardInfoBase("", "", 0);
    }
}

/// <summary>Fires the game trigger that the value names.</summary>
public sealed class ApplyTriggerReward : RewardBase
{
    private string _id = "";

    public override void Apply() => Services.Trigger.Invoke(_id, removeAfterInvoke: true);

    protected override void Read(object? data)
    {
        _id = Written(data);
        Info = new RewardInfoBase("", "MiniGame", 1);
    }
}

/// <summary>Marks a hint as not needed again in this life.</summary>
public sealed class StuckTriggerDisable : RewardBase
{
    private string _id = "";

    public StuckTriggerDisable() => Info = new RewardInfoBase("stuck.trigger.disable", "", 0);

    public override void Apply()
    {
        if (_id.IsValid())
            Services.StuckHelperService.FinishTrigger(_id);
    }

    protected override void Read(object? data) => _id = Written(data);
}

/// <summary>Points at the goal on the main screen.</summary>
public sealed class FingerOnGoalReward : RewardBase
{
    public override void Apply() => Api.Ftue.FingerOnGoal();

    protected override void Read(object? data) => Info = new RewardInfoBase("", "", 0);
}

/// <summary>Unlocks the feature that the value names, with its introduction.</summary>
public sealed class UnlockFtueReward : RewardBase
{
    private string _name = "";

    public override void Apply() => Api.Ftue.UnlockFtue(_name);

    protected override void Read(object? data)
    {
        _name = Written(data);
        Info = new RewardInfoBase("", "", 0);
    }
}
