namespace Tovlin.Progression.Rewards;

/// <summary>A reward that is drawn from several.</summary>
public sealed class WeightedRewardPrototype : SimpleRewardPrototype, IWeightedRewardPrototype
{
    public float Weight { get; set; }
}
