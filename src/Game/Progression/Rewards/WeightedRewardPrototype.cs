namespace Tovlin.Progression.Rewards;

/// <summary>A reward of which one is chosen by chance from a list. A higher weight makes it more likely.</summary>
public sealed class WeightedRewardPrototype : SimpleRewardPrototype, IWeightedRewardPrototype
{
    public float Weight { get; set; }
}
