/*
 * Creates the rewards of recommendations by the type named in the settings.
 */
namespace Tovlin.Analytics.CrossPromo;

public sealed class CrossPromoRewardFabric : FactoryGeneric<IReward>;
