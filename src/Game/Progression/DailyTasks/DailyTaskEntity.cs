namespace Tovlin.Progression.DailyTasks;

public enum DailyTaskStatus
{
    InProgress = 0,
    Ready = 1,
    Collected = 2,
}

/// <summary>One of today's tasks.</summary>
public sealed class DailyTaskEntity
{
    public required DailyTaskPrototype Prototype;
    public DailyTaskProgress Progress = new();
    public DailyTaskStatus Status;

    /// <summary>Counts the progress. Null if the task was ready when it was loaded, or if its row names no known counter.</summary>
    public DailyTaskProgressManager? ProgressManager;
}

public sealed class DailyTaskProgress
{
    public int Start;
    public int End;
    public int Current;
    public float ProgressRatio;
    public string ProgressString = "";
}

public sealed class DailyTaskPersistent
{
    public string Id = "";
    public int Value;
    public DailyTaskStatus Status;
}
