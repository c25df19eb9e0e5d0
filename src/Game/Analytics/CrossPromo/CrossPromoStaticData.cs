namespace Tovlin.Analytics.CrossPromo;

/// <summary>The games that this one recommends, and those whose players it welcomes. From the general settings.</summary>
public sealed class CrossPromoStaticData : IId
{
    public List<CrossPromoSupplierPrototype> Supplier = [];
    public List<CrossPromoReceiverPrototype> Receiver = [];

    public string ID { get; set; } = "";
}
