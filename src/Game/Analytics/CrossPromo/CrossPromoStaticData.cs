namespace Tovlin.Analytics.CrossPromo;

/// <summary>The games that this game recommends, and those whose players it rewards. Both come from the general settings.</summary>
public sealed class CrossPromoStaticData : IId
{
    public List<CrossPromoSupplierPrototype> Supplier = [];
    public List<CrossPromoReceiverPrototype> Receiver = [];

    public string ID { get; set; } = "";
}
