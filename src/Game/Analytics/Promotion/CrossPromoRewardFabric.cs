namespace Tovlin.Analytics.Promotion;

/// <summary>Makes the rewards for trying another game of ours.</summary>
public sealed class CrossPromoRewardFabric : FactoryGeneric<IReward>;
