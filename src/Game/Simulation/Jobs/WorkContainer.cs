/*
 * Groups what the jobs need by how long it lives: the prototypes in Static, the level in Dynamic,
 * and types without members for the save and the events.
 */
namespace Tovlin.Simulation.Jobs;

/// <summary>The data of jobs.</summary>
[Pending("jobs")]
public sealed class WorkContainer
{
    public sealed class Static
    {
        public const string Path = "Works";

        public CollectionRepository<WorkPropertyPrototype> Repository = new();
    }

    public sealed class Dynamic
    {
        public int Level;
    }

    public sealed class Persistent
    {
    }

    public sealed class Events
    {
    }
}
