namespace Tovlin.Progression.Rewards;

/// <summary>A reward as a table writes it.</summary>
public interface IRewardPrototype : IId
{
    /// <summary>The name of its class.</summary>
    string Type { get; set; }

    /// <summary>A number or a text; the class knows what to make of it.</summary>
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
