namespace Tovlin.Relations.Rules;

/// <summary>
/// The people whom the hero can meet, and what he can do with them. The data is in <c>assets/config/RelationConfig.json</c>. Sprites are
/// keys of pictures.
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

    /// <summary>Results that replace the usual result of an action.</summary>
    public List<ExtraAction> ExtraActions = [];

    /// <summary>Results that come after the usual result of an action.</summary>
    public List<ExtraAction> PostActions = [];
    public SerializableDictionary<ActionResultType, string> RewardSprites = [];
    public List<RelationWishPrototype> Wishes = [];

    /// <summary>The result of a fulfilled wish, then that of a missed one.</summary>
    public List<RelationActionResult> WishesResults = [];
    public List<RelationBonusInfoPrototype> RelationBonusInfo = [];
}

/// <summary>A gift, a place for a proposal or a kind of wedding. The player can choose from one of each tier.</summary>
public sealed class Gift
{
    /// <summary>The text key of the name, and also the key of a person's interest in it.</summary>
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

/// <summary>The groups in the list of people, in their order.</summary>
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
