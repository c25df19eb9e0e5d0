namespace Tovlin.Progression.MegaBonuses;

/// <summary>Makes the rewards of the mega bonus.</summary>
public sealed class MegaBonusRewardFabric : FactoryGeneric<IReward>;
