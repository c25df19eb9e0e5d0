/*
 * Holds the list of recommendations with their state. Until it is set, an entry's activation date
 * is DateTime.MinValue.
 */
namespace Tovlin.Analytics.Promotion;

[Pending("other games by the maker")]
public sealed class CrossPromoSupplierData
{
    public CrossPromoSupplierPrototype Prototype = new();
    public DateTime ActivateDateTime;
    public bool IsShowed;
}

[Pending("other games by the maker")]
public sealed class CrossPromoSupplierDynamicData
{
    public List<CrossPromoSupplierData> Suppliers = [];
}
