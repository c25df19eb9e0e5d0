namespace Tovlin.Simulation.Work;

public enum WorkLossStatus
{
    None = 0,
    FirstNotify = 1,
    SecondNotify = 2,
    NotifyAndLoss = 3,
}

/// <summary>Why the hero is about to lose his job.</summary>
public sealed class WorkLossData
{
    public WorkLossStatus WorkLossStatus;
    public List<RequirementPrototype> RequirementPrototypes = [];
}
