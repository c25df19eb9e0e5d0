using R3;

namespace Tovlin.Simulation.Environments;

/// <summary>The data of home, clothes, transport, food and relationships.</summary>
public static class EnvironmentContainer
{
    /// <summary>The tables of belongings.</summary>
    public sealed class Static
    {
        public CollectionRepository<ClothesEnvironmentPrototype> ClothesPrototypes = new();
        public CollectionRepository<FoodEnvironmentPrototype> FoodPrototypes = new();
        public CollectionRepository<HomeEnvironmentPrototype> HousesPrototypes = new();
        public CollectionRepository<TransportEnvironmentPrototype> TransportPrototypes = new();
        public CollectionRepository<RelationshipEnvironmentPrototype> RelationshipPrototypes = new();

        /// <summary>All belongings by their ids. If two share an id, the first one counts.</summary>
        public Dictionary<string, EnvironmentPropertyPrototype> All = [];

        /// <summary>Fills <see cref="All"/> when the five tables are loaded.</summary>
        public void Initialize()
        {
            All.Clear();
            AddToAll(ClothesPrototypes.List);
            AddToAll(FoodPrototypes.List);
            AddToAll(HousesPrototypes.List);
            AddToAll(TransportPrototypes.List);
            AddToAll(RelationshipPrototypes.List);
        }

        public EnvironmentPropertyPrototype? GetById(string id) => All.GetValueOrDefault(id);

        public EnvironmentPropertyPrototype? GetBy(PropertyType type, string id) => type switch
        {
            PropertyType.Home => HousesPrototypes.Data.GetValueOrDefault(id),
            PropertyType.Clothes => ClothesPrototypes.Data.GetValueOrDefault(id),
            PropertyType.Transport => TransportPrototypes.Data.GetValueOrDefault(id),
            PropertyType.Food => FoodPrototypes.Data.GetValueOrDefault(id),
            PropertyType.Relations => RelationshipPrototypes.Data.GetValueOrDefault(id),
            _ => null,
        };

        /// <summary>A new list of all belongings of that kind in the table's order; null if the type is no kind of belonging.</summary>
        public List<EnvironmentPropertyPrototype>? GetByType(PropertyType type) => type switch
        {
            PropertyType.Home => [.. HousesPrototypes.List],
            PropertyType.Clothes => [.. ClothesPrototypes.List],
            PropertyType.Transport => [.. TransportPrototypes.List],
            PropertyType.Food => [.. FoodPrototypes.List],
            PropertyType.Relations => [.. RelationshipPrototypes.List],
            _ => null,
        };

        private void AddToAll(IEnumerable<EnvironmentPropertyPrototype> rows)
        {
            foreach (var row in rows)
            {
                if (!All.TryAdd(row.ID, row))
                    Log.Warn($"AlreadyExists {row.ID} in EnvironmentContainer.Static.All");
            }
        }
    }

    public sealed class Dynamic
    {
        /// <summary>The five kinds of belongings, in the order in which the game goes through them.</summary>
        public Dictionary<PropertyType, EnvironmentData> Map = new()
        {
            [PropertyType.Home] = new(PropertyType.Home),
            [PropertyType.Transport] = new(PropertyType.Transport),
            [PropertyType.Relations] = new(PropertyType.Relations),
            [PropertyType.Food] = new(PropertyType.Food),
            [PropertyType.Clothes] = new(PropertyType.Clothes),
        };

        public List<EnvOfferReward> ActiveOffers = [];

        public IEnumerable<PropertyType> Keys => Map.Keys;

        public EnvironmentData this[PropertyType type]
        {
            get => Map[type];
            set => Map[type] = value;
        }

        public EnvironmentData Get(PropertyType type) => Map[type];
    }

    public sealed class Persistent
    {
        public Dictionary<PropertyType, EnvironmentPersistentData> Environments = [];
        public List<EnvOfferRewardPersistent> ActiveOffers = [];
    }

    public sealed class Events
    {
        /// <summary>Comes when the hero uses another belonging of a kind, or owns others.</summary>
        public Subject<EnvironmentData> OnChanged = new();
        public Subject<EnvOfferReward> OnOfferAdded = new();
        public Subject<EnvOfferReward> OnOfferRemoved = new();
    }
}
