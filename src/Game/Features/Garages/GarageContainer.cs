namespace Tovlin.Features.Garages;

/// <summary>The data of the garage.</summary>
[Pending("the garage")]
public sealed class GarageContainer
{
    public sealed class Static
    {
        public const string Path = "Garage";

        public CollectionRepository<GaragePrototype> Repository = new();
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
