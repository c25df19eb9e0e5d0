namespace Tovlin.Progression.MegaBonuses;

/// <summary>Creates the rewards of the mega bonus.</summary>
public sealed class MegaBonusRewardFabric : FactoryGeneric<IReward>;
