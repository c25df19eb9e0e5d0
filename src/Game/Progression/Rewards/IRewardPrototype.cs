namespace Tovlin.Progression.Rewards;

/// <summary>A reward as a table has it.</summary>
public interface IRewardPrototype : IId
{
    /// <summary>The name of the reward's class.</summary>
    string Type { get; set; }

    /// <summary>A number or a text. The reward's class reads it.</summary>
    object? Value { get; set; }
}

public interface IWeightedRewardPrototype : IRewardPrototype
{
    float Weight { get; set; }
}

public interface IRangedRewardPrototype : IRewardPrototype
{
    double[] RandomRange { get; set; }
}
