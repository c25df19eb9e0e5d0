namespace Tovlin.Simulation.Belongings;

/// <summary>The data of home, clothes, transport and food.</summary>
[Pending("home, clothes, transport and food")]
public sealed class EnvironmentContainer
{
    public sealed class Static
    {
        public CollectionRepository<ClothesEnvironmentPrototype> ClothesPrototypes = new();
        public CollectionRepository<FoodEnvironmentPrototype> FoodPrototypes = new();
        public CollectionRepository<RelationshipEnvironmentPrototype> RelationshipPrototypes = new();
        public CollectionRepository<TransportEnvironmentPrototype> TransportPrototypes = new();
        public CollectionRepository<HomeEnvironmentPrototype> HousesPrototypes = new();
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
