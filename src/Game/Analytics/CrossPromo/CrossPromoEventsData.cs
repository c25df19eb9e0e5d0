/*
 * Carries changes in recommendations from CrossPromoService, which raises them, to subscribers
 * such as CrossPromoIconView.
 */
using R3;

namespace Tovlin.Analytics.CrossPromo;

public sealed class CrossPromoEventsData
{
    public Subject<CrossPromoReceiverDynamicData> ReceiverRewardTaken = new();
    public Subject<CrossPromoReceiverDynamicData> ReceiverAvailable = new();
    public Subject<CrossPromoSupplierData> SupplierChange = new();
}
