namespace Tovlin.Analytics.CrossPromo;

/// <summary>
/// The state of the recommendations. As a supplier, this game sends players to other games of ours; as a receiver, it rewards players who
/// come from them.
/// </summary>
public sealed class CrossPromoDynamicData
{
    public CrossPromoSupplierDynamicData Supplier = new();
    public CrossPromoReceiverDynamicData Receiver = new();
}

public sealed class CrossPromoSupplierDynamicData
{
    /// <summary>A reward that the player has earned but not received yet.</summary>
    public SupplierDynamicReward? CurrentReward;
    public List<CrossPromoSupplierData> Suppliers = [];
}
