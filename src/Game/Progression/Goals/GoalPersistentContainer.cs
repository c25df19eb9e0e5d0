namespace Tovlin.Progression.Goals;

public sealed class GoalPersistentContainer
{
    public int Index;
    public GoalStatus Status;
    public double ProgressStart;
    public double ProgressCurrent;
    public double ProgressEnd;
}
