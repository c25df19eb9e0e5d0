using R3;

namespace Tovlin.Relations;

/// <summary>The data of relations.</summary>
public static class RelationContainer
{
    public sealed class Static
    {
        /// <summary>Null until <see cref="RelationSwitch"/> has switched relations on.</summary>
        public RelationConfig? Config;
    }

    public sealed class Dynamic
    {
        public List<Relation> Relations = [];

        /// <summary>How many people are friends of the hero, or closer.</summary>
        public int Level;

        /// <summary>The id of the person who was placed on the main screen last.</summary>
        public string? MainId;
        public int GiveGiftCount;
        public int AskMoneyCount;
        public int SpentTimeTogetherCount;
        public double AskMoneyValue;
        public RelationBonuses Bonuses = new();
    }

    public sealed class Persistent
    {
        public List<RelationSave> Relations = [];
        public string? MainId;
        public int GiveGiftCount;
        public int AskMoneyCount;
        public int SpentTimeTogetherCount;
        public double AskMoneyValue;
    }

    public sealed class Events
    {
        public Subject<Relation> RelationAdded = new();
        public Subject<Relation> RelationActionApplied = new();
        public Subject<Relation> RelationMainTagChanged = new();
        public Subject<Relation> RelationWishUpdated = new();
        public Subject<RelationBonuses> RelationBonusesUpdated = new();
    }
}

/// <summary>The saved state of a person. Name, income and bonuses come from the configuration, and a wish isn't saved.</summary>
public sealed class RelationSave
{
    public string Id = "";
    public int Joy;
    public string MainTag = "";
    public int Energy;
    public float Money;
    public float Generosity;
    public float Craziness;
    public float Affinity;
    public float Look;
    public List<RelationInterest> Interests = [];
    public RelationLog Log = new();
}
