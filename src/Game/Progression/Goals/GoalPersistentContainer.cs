namespace Tovlin.Progression.Goals;

public sealed class GoalPersistentContainer
{
    public int Index;

    /// <summary>Where the chain stands, though its place may have moved; empty in older saves and after the last one.</summary>
    public string Id = "";
    public GoalStatus Status;
    public double ProgressStart;
    public double ProgressCurrent;
    public double ProgressEnd;
}

/// <summary>How one goal stands, by its id.</summary>
public sealed record GoalPersistent(string ID, GoalStatus GoalStatus);
