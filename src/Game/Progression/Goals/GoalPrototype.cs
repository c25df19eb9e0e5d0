namespace Tovlin.Progression.Goals;

/// <summary>One step of the goal chain, which runs in table order.</summary>
public sealed class GoalPrototype : IId
{
    public string ID { get; set; } = "";

    public string Title { get; set; } = "";

    /// <summary>Paid when the goal has no <see cref="Rewards"/>.</summary>
    public float GoalPrize { get; set; }

    public List<SimpleRewardPrototype> Rewards { get; set; } = [];

    /// <summary>Granted without a word when the goal before is claimed.</summary>
    public List<SimpleRewardPrototype> OnStart { get; set; } = [];

    /// <summary>Only the first one counts.</summary>
    public List<GoalConditionPrototype> Conditions { get; set; } = [];

    public int Tier { get; set; }

    public CategoryType Category { get; set; }

    public int Stars { get; set; }
}

/// <summary>What a goal asks for.</summary>
public sealed class GoalConditionPrototype
{
    /// <summary>The class that follows the progress.</summary>
    public string Type { get; set; } = "";

    public object? Value { get; set; }
}

public enum CategoryType
{
    Simple = 0,
    Main = 1,
}
