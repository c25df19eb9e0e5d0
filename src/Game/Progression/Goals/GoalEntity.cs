namespace Tovlin.Progression.Goals;

public enum GoalStatus
{
    Locked = -1,
    Active = 0,

    /// <summary>The player has reached the goal and can claim it.</summary>
    Completed = 1,
    Taken = 2,
}

/// <summary>The goal that the player is working on.</summary>
public sealed class GoalEntity(GoalPrototype prototype, BaseGoalProgressManager? progressManager, GoalStatus status = GoalStatus.Active)
{
    public GoalPrototype Prototype { get; } = prototype;

    /// <summary>Counts the progress; null if the table names no known condition.</summary>
    public BaseGoalProgressManager? ProgressManager { get; } = progressManager;

    public GoalStatus Status { get; set; } = status;

    public GoalProgress Progress { get; } = new();
}

public sealed class GoalProgress
{
    public double Start;
    public double Current;
    public double End;

    /// <summary>The progress from 0 to 1.</summary>
    public float ProgressRatio;

    /// <summary>The progress as text, such as "1.5k/3k".</summary>
    public string ProgressString = "";
}
