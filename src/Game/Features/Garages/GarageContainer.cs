using R3;

namespace Tovlin.Features.Garages;

/// <summary>A car that the player owns.</summary>
public sealed class GarageDymamic
{
    public string Id = "";
    public bool Upgraded;

    /// <summary>Null when the table has no such car.</summary>
    public GaragePrototype? Prototype;
}

public sealed class GaragePersistent
{
    public string Id = "";
    public bool Upgraded;
}

/// <summary>The data of the garage.</summary>
public static class GarageContainer
{
    public sealed class Static
    {
        public const string Path = "Garage";

        public CollectionRepository<GaragePrototype> Repository = new();
    }

    public sealed class Dynamic
    {
        /// <summary>The ids of all cars bought in this life, the newest last.</summary>
        public List<string> HistoryList = [];

        /// <summary>The cars that the player owns now.</summary>
        public List<GarageDymamic> List = [];
    }

    public sealed class Persistent
    {
        public List<GaragePersistent> List = [];
        public List<string> HistoryList = [];
    }

    public sealed class Events
    {
        public Subject<Unit> OnGarageUpgrade = new();
        public Subject<GaragePrototype> OnGarageBuy = new();
    }
}
