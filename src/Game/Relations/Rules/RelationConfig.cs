namespace Tovlin.Relations.Rules;

/// <summary>
/// Who lives in town, and what can be done with them: <c>assets/config/RelationConfig.json</c>. Sprites are picture keys.
/// </summary>
public sealed class RelationConfig
{
    public List<RelationAction> Actions = [];
    public List<RelationPrototype> Prototypes = [];

    /// <summary>How much each main tag helps an action, from 0 to 100.</summary>
    public SerializableDictionary<string, float> TagCoefficients = [];
    public List<RelationCategory> TagCategories = [];
    public SerializableDictionary<string, int> TagLevels = [];
    public List<Gift> Gifts = [];
    public List<Gift> FianceePlaces = [];
    public List<Gift> WeddingTypes = [];

    /// <summary>Come in place of an action's usual result.</summary>
    public List<ExtraAction> ExtraActions = [];

    /// <summary>Come after it.</summary>
    public List<ExtraAction> PostActions = [];
    public SerializableDictionary<ActionResultType, string> RewardSprites = [];
    public List<RelationWishPrototype> Wishes = [];

    /// <summary>That of a fulfilled wish, then that of a failed one.</summary>
    public List<RelationActionResult> WishesResults = [];
    public List<RelationBonusInfoPrototype> RelationBonusInfo = [];
}

/// <summary>A gift, a place to propose or a wedding. One of each tier is offered.</summary>
public sealed class Gift
{
    /// <summary>The text key of its name, and the key of the interest in it.</summary>
    public string Text = "";
    public int Cost;
    public int Weight;
    public int Tier;
}

public sealed class RelationCategory
{
    public RelationTagCategory Category;
    public List<string> Tags = [];
}

/// <summary>The groups of the list of people, in its order.</summary>
public enum RelationTagCategory
{
    Hidden = -1,
    Unknown = 0,
    Love = 1,
    Friends = 2,
    Familiar = 3,
    Exes = 4,
    Pets = 5,
    Declined = 6,
}

public sealed class RelationWishPrototype
{
    public string Id = "";
    public string Text = "";
    public int Months;
    public float Price;
    public float Weight;
}

public sealed record TagCoefficient(string Tag, float Value);

public sealed record Dating(string Text, int Cost);
