/*
 * Hands the context, the API and both factories to PendingService and adds no behaviour of its
 * own.
 */
namespace Tovlin.Analytics.Promotion;

[Pending("other games by the maker")]
public sealed class CrossPromoService(Context context, GameApi api, CrossPromoConditionFabric crossPromoConditionFabric,
    CrossPromoRewardFabric crossPromoRewardFabric) : PendingService(context, api, crossPromoConditionFabric, crossPromoRewardFabric);
