/*
 * Holds the saved progress of recommendations, which CrossPromoService writes in OnSave and reads
 * back in OnLoad.
 */
namespace Tovlin.Analytics.CrossPromo;

public sealed class CrossPromoPersistentData
{
    public List<string> SupplierTakenRewardId = [];
    public Dictionary<string, CrossPromoSupplierData> Suppliers = [];
    public ReceiverStatus ReceiverStatus = ReceiverStatus.Pending;
    public string? ReceiverDeepLink;
    public bool ReceiverAnalyticSent;
}
