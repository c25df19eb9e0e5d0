namespace Tovlin.Features.Gyms;

/// <summary>The data of the gym.</summary>
[Pending("the gym")]
public sealed class GymContainer
{
    public sealed class Static
    {
        public const string Path = "Gym";

        public List<GymLevelPrototype> List = [];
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
