/*
 * Binds FactoryGeneric to ICondition; OffersService receives it in its constructor.
 */
namespace Tovlin.Monetization.Offers;

public sealed class OffersConditionFactory : FactoryGeneric<ICondition>;
