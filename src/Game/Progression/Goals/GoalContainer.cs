namespace Tovlin.Progression.Goals;

/// <summary>The data of goals.</summary>
[Pending("goals")]
public sealed class GoalContainer
{
    public sealed class Dynamic
    {
    }

    public sealed class Events
    {
    }
}
