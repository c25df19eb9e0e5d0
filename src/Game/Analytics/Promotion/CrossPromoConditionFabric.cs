namespace Tovlin.Analytics.Promotion;

/// <summary>Makes the conditions under which another game of ours is shown.</summary>
public sealed class CrossPromoConditionFabric : FactoryGeneric<ICondition>;
