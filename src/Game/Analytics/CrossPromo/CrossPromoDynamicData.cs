namespace Tovlin.Analytics.CrossPromo;

/// <summary>As supplier this game sends players to other games of ours; as receiver it welcomes theirs.</summary>
public sealed class CrossPromoDynamicData
{
    public CrossPromoSupplierDynamicData Supplier = new();
    public CrossPromoReceiverDynamicData Receiver = new();
}

public sealed class CrossPromoSupplierDynamicData
{
    /// <summary>Earned, and waiting to be shown.</summary>
    public SupplierDynamicReward? CurrentReward;
    public List<CrossPromoSupplierData> Suppliers = [];
}
