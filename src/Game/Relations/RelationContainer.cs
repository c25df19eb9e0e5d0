using R3;

namespace Tovlin.Relations;

/// <summary>The data of relations.</summary>
public static class RelationContainer
{
    public sealed class Static
    {
        /// <summary>None until <see cref="RelationSwitch"/> has switched relations on.</summary>
        public RelationConfig? Config;
    }

    public sealed class Dynamic
    {
        public List<Relation> Relations = [];

        /// <summary>How many people are friends or more.</summary>
        public int Level;

        /// <summary>Who was last put on the main screen.</summary>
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

/// <summary>Name, income and bonuses come from the prototype again; a wish is forgotten.</summary>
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
