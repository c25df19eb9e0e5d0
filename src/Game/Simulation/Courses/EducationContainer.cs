/*
 * Groups the course data by role. Only Static has content, a path and a repository of course
 * prototypes; the other nested types are empty.
 */
namespace Tovlin.Simulation.Courses;

/// <summary>The data of courses.</summary>
[Pending("courses")]
public sealed class EducationContainer
{
    public sealed class Static
    {
        public const string Path = "Education";

        public CollectionRepository<EducationPropertyPrototype> Repository = new();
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
