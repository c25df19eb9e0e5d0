namespace Tovlin.Progression.Daily;

/// <summary>The data of daily tasks.</summary>
[Pending("daily tasks")]
public sealed class DailyTasksContainer
{
    public sealed class Static
    {
    }

    public sealed class Dynamic
    {
    }

    public sealed class Persistent
    {
    }

    public sealed class Events
    {
    }
}
