namespace Tovlin.Relations.Rules;

/// <summary>The names are saved, and are keys of interests.</summary>
public enum ActionType
{
    Gift = 0,
    SpendTime = 1,

    /// <summary>Its first letter is Cyrillic, here as in saves and in the configuration.</summary>
    Сompliment = 2,
    GiveMoney = 3,
    AskMoney = 10,
    AskBeGirlfriend = 11,
    AskBeLover = 12,
    AskBeFiancee = 13,
    AskBeWife = 14,
    AskSex = 15,
    AskBroke = 16,
    Comeback = 17,
}

/// <summary>Something that the hero can do with a person.</summary>
public sealed class RelationAction
{
    public string Name = "";
    public ActionType Type;
    public int Sort;
    public string Sprite = "";
    public int EnergyCost;
    public bool HasAdvertisement;

    /// <summary>Eight weights; this names their places.</summary>
    public string Coefficients = "kStatus;kGenerosity;kMood;kAffinity;kLook;kInterest;kPrice;kMoney";

    /// <summary>The main tags for which it is offered.</summary>
    public List<string> Tags = [];

    /// <summary>When it doesn't hold, the action ends as badly as it can.</summary>
    public ActionCondition? ActionCondition;
    public List<RelationActionResult> Results = [];
}

/// <summary>A result that a condition brings, not the dice.</summary>
public sealed class ExtraAction
{
    public string Id = "";
    public bool Repeatable;

    /// <summary>Empty for everybody.</summary>
    public string RelationId = "";
    public ActionCondition? ActionCondition;
    public RelationActionResult Result = new();
}

/// <param name="Count">How many weights are worth speaking of.</param>
public readonly record struct RelationActionCoefficients(
    float Status, float Generosity, float Joy, float Affinity, float Look, float Interest, float Price, float Money, int Count);
