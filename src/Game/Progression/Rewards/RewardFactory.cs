/*
 * Creates rewards by name, with all its behaviour inherited from FactoryGeneric.
 */
namespace Tovlin.Progression.Rewards;

public sealed class RewardFactory : FactoryGeneric<IReward>;
