namespace Tovlin.DigEvents.Tasks;

public enum DigEventTaskStatus
{
    InProgress = 0,
    Ready = 1,
    Collected = 2,
}

/// <summary>A task of the present period, with its state.</summary>
public sealed class DigEventTaskDynamicEntity(DigEventTaskPrototype prototype)
{
    public DigEventTaskPrototype Prototype = prototype;

    /// <summary>The index of the present stage.</summary>
    public int Index;

    public DigEventTaskProgress Progress = new();
    public DigEventTaskStatus Status;
    public DigEventTaskProgressManager? ProgressManager;

    public bool InProgress => Status == DigEventTaskStatus.InProgress;

    public bool Ready => Status == DigEventTaskStatus.Ready;

    public bool Collected => Status == DigEventTaskStatus.Collected;
}

/// <summary>The task's counter: its value at the start, the value to reach, and the present one.</summary>
public sealed class DigEventTaskProgress
{
    public int Start;
    public int End;
    public int Current;
    public float ProgressRatio;
    public string ProgressString = "";
}

public sealed class DigEventTaskPersistentItem
{
    public int Index;
    public string Id = "";
    public int Start;
    public int Current;
    public DigEventTaskStatus Status;
}
