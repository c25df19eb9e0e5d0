namespace Tovlin.Progression.Goals;

/// <summary>One goal of the chain. The player gets them in the order of the table.</summary>
public sealed class GoalPrototype : IId
{
    public string ID { get; set; } = "";

    public string Title { get; set; } = "";

    /// <summary>The money that the player gets if the goal has no <see cref="Rewards"/>.</summary>
    public float GoalPrize { get; set; }

    public List<SimpleRewardPrototype> Rewards { get; set; } = [];

    /// <summary>What the player gets when this goal begins, because he has claimed the one before it.</summary>
    public List<SimpleRewardPrototype> OnStart { get; set; } = [];

    /// <summary>Only the first condition is used.</summary>
    public List<GoalConditionPrototype> Conditions { get; set; } = [];

    public int Tier { get; set; }

    public CategoryType Category { get; set; }

    public int Stars { get; set; }
}

/// <summary>What the player must do to reach a goal.</summary>
public sealed class GoalConditionPrototype
{
    /// <summary>The name of the class that counts the progress.</summary>
    public string Type { get; set; } = "";

    public object? Value { get; set; }
}

public enum CategoryType
{
    Simple = 0,
    Main = 1,
}
