/*
 * Pairs a reward with a condition under an id; either may be null.
 */
namespace Tovlin.Analytics.CrossPromo;

public sealed class SupplierRewardPrototype
{
    public string Id = "";
    public SimpleRewardPrototype? Reward;
    public ConditionPrototypeBase? Condition;
}
