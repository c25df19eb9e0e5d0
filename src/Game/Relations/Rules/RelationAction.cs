namespace Tovlin.Relations.Rules;

/// <summary>The kinds of actions. Their names are saved, and they are also keys of interests.</summary>
public enum ActionType
{
    Gift = 0,
    SpendTime = 1,

    /// <summary>The first letter is Cyrillic. It must stay so, because saves and the configuration have it.</summary>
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

    /// <summary>Eight weights for the success, separated by semicolons. This text names them in their order.</summary>
    public string Coefficients = "kStatus;kGenerosity;kMood;kAffinity;kLook;kInterest;kPrice;kMoney";

    /// <summary>The main tags of the people with whom the action is possible.</summary>
    public List<string> Tags = [];

    /// <summary>If this condition isn't met, the action has its worst result.</summary>
    public ActionCondition? ActionCondition;
    public List<RelationActionResult> Results = [];
}

/// <summary>A result that comes when its condition is met, whatever the person's traits are.</summary>
public sealed class ExtraAction
{
    public string Id = "";
    public bool Repeatable;

    /// <summary>The id of the person for whom the result is; empty for everybody.</summary>
    public string RelationId = "";
    public ActionCondition? ActionCondition;
    public RelationActionResult Result = new();
}

/// <param name="Count">How many of the weights are above 0.01.</param>
public readonly record struct RelationActionCoefficients(
    float Status, float Generosity, float Joy, float Affinity, float Look, float Interest, float Price, float Money, int Count);
