/*
 * Creates the conditions of recommendations by the type named in the settings.
 */
namespace Tovlin.Analytics.CrossPromo;

public sealed class CrossPromoConditionFabric : FactoryGeneric<ICondition>;
