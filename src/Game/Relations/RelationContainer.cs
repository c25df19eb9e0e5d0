using R3;

namespace Tovlin.Relations;

/// <summary>The data of relations.</summary>
[Pending("relations")]
public sealed class RelationContainer
{
    public sealed class Static
    {
    }

    public sealed class Dynamic
    {
        public List<Relation> Relations = [];
        public RelationBonuses Bonuses = new();
    }

    public sealed class Persistent
    {
    }

    public sealed class Events
    {
        public Subject<RelationBonuses> RelationBonusesUpdated = new();
    }
}
