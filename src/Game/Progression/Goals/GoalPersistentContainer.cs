namespace Tovlin.Progression.Goals;

public sealed class GoalPersistentContainer
{
    public int Index;
    public GoalStatus Status;
    public double ProgressStart;
    public double ProgressCurrent;
    public double ProgressEnd;
}

/// <summary>The status of the goal with this id.</summary>
public sealed record GoalPersistent(string ID, GoalStatus GoalStatus);
