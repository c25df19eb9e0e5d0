/*
 * Keeps five tables of belongings and one index over all of them. The tables must be filled before
 * Initialize builds the index, and GetById sees later changes to a table only after Initialize has
 * run again. GetBy and GetByType skip the index and read the table of the given kind. Dynamic,
 * Persistent and Events hold nothing.
 */
namespace Tovlin.Simulation.Belongings;

/// <summary>The data of home, clothes, transport and food.</summary>
[Pending("home, clothes, transport and food")]
public sealed class EnvironmentContainer
{
    /// <summary>The tables of belongings.</summary>
    public sealed class Static
    {
        public CollectionRepository<ClothesEnvironmentPrototype> ClothesPrototypes = new();
        public CollectionRepository<FoodEnvironmentPrototype> FoodPrototypes = new();
        public CollectionRepository<HomeEnvironmentPrototype> HousesPrototypes = new();
        public CollectionRepository<TransportEnvironmentPrototype> TransportPrototypes = new();
        public CollectionRepository<RelationshipEnvironmentPrototype> RelationshipPrototypes = new();

        /// <summary>Every belonging by its id; of two with one id the first.</summary>
        public Dictionary<string, EnvironmentPropertyPrototype> All = [];

        /// <summary>Gathers <see cref="All"/> once the five tables are there.</summary>
        public void Initialize()
        {
            // Without this, a second call would keep old rows and report each unchanged id as a
            // duplicate.
            All.Clear();
            // The order of these calls settles clashes: an id in both the clothes and the food
            // table keeps the clothes row.
            AddToAll(ClothesPrototypes.List);
            AddToAll(FoodPrototypes.List);
            AddToAll(HousesPrototypes.List);
            AddToAll(TransportPrototypes.List);
            AddToAll(RelationshipPrototypes.List);
        }

        /// <summary>
        /// An unknown id gives null, but a null id throws, as dictionary keys can't be null.
        /// </summary>
        public EnvironmentPropertyPrototype? GetById(string id) => All.GetValueOrDefault(id);

        /// <summary>
        /// Searches one table only, so it can find a row whose id went to another kind in the
        /// index.
        /// </summary>
        public EnvironmentPropertyPrototype? GetBy(PropertyType type, string id) => type switch
        {
            PropertyType.Home => HousesPrototypes.Data.GetValueOrDefault(id),
            PropertyType.Clothes => ClothesPrototypes.Data.GetValueOrDefault(id),
            PropertyType.Transport => TransportPrototypes.Data.GetValueOrDefault(id),
            PropertyType.Food => FoodPrototypes.Data.GetValueOrDefault(id),
            PropertyType.Relations => RelationshipPrototypes.Data.GetValueOrDefault(id),
            _ => null,
        };

        /// <summary>A new list of that kind's rows in file order; null for what is no belonging.</summary>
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
                // TryAdd leaves the earlier row in place, so a duplicate costs a warning and
                // loading goes on.
                if (!All.TryAdd(row.ID, row))
                    Log.Warn($"AlreadyExists {row.ID} in EnvironmentContainer.Static.All");
            }
        }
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
