namespace Tovlin.Progression.Goals;

public enum GoalStatus
{
    Locked = -1,
    Active = 0,

    /// <summary>Waits to be claimed.</summary>
    Completed = 1,
    Taken = 2,
}

/// <summary>The goal that the player works on.</summary>
public sealed class GoalEntity(GoalPrototype prototype, BaseGoalProgressManager? progressManager, GoalStatus status = GoalStatus.Active)
{
    public GoalPrototype Prototype { get; } = prototype;

    /// <summary>None when its row has no condition that the game knows.</summary>
    public BaseGoalProgressManager? ProgressManager { get; } = progressManager;

    public GoalStatus Status { get; set; } = status;

    public GoalProgress Progress { get; } = new();
}

public sealed class GoalProgress
{
    public double Start;
    public double Current;
    public double End;

    /// <summary>0 to 1.</summary>
    public float ProgressRatio;

    /// <summary>"1.5k/3k"</summary>
    public string ProgressString = "";
}
