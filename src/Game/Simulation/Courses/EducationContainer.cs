namespace Tovlin.Simulation.Courses;

/// <summary>The data of courses.</summary>
[Pending("courses")]
public sealed class EducationContainer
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
