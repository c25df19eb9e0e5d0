/*
 * Makes conditions through the generic factory, without adding members of its own.
 */
namespace Tovlin.Analytics.Promotion;

public sealed class CrossPromoConditionFabric : FactoryGeneric<ICondition>;
