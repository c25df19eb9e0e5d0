namespace Tovlin.Relations;

/// <summary>A person in the hero's life. People never leave the list; only their main tag changes.</summary>
public sealed class Relation
{
    /// <summary>The maximum of joy and of the traits.</summary>
    public const float MaxValue = 100;

    /// <summary>From this tag level on, the person is a partner, who can have wishes and stand on the main screen.</summary>
    public const int GirlfriendLevel = 2;

    public string Id = "";
    public string Name = "";
    public string Key = "";
    public int Joy;
    public List<Tag>? Tags;

    /// <summary>What the person is to the hero.</summary>
    public string MainTag = "";
    public bool MainTagReplaced;
    public float Money;
    public float Income;
    public float Generosity;
    public float Craziness;
    public float Affinity;
    public float Look;

    /// <summary>How close the person is to the hero.</summary>
    public int TagLevel;
    public int Energy;
    public List<RelationBonus> Bonuses = [];
    public RelationWish? Wish;
    public List<RelationInterest> Interests = [];
    public RelationLog Log = new();
    public RelationPrototype Prototype = null!;
    public RelationshipEnvironmentPrototype Environment = null!;
}

public sealed class RelationBonus
{
    public string Id = "";
    public bool Unlocked;
    public required RelationBonusPrototype Prototype;
}

public sealed class RelationWish
{
    public required RelationWishPrototype Prototype;
    public int MonthLeft;
    public bool Completed;
    public bool Success;
    public RelationActionResult? Result;
}

/// <summary>What the hero has done with a person. The counts start again every year.</summary>
public sealed class RelationLog
{
    public Dictionary<ActionType, int> UseCount = [];
    public Dictionary<ActionType, Dictionary<string, int>> Results = [];
    public List<string> ExtraAndPostActionsCompleted = [];
}
