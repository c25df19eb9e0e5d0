/*
 * Wraps the state of the recommendations, which starts as an empty list.
 */
namespace Tovlin.Analytics.Promotion;

[Pending("other games by the maker")]
public sealed class CrossPromoDynamicData
{
    public CrossPromoSupplierDynamicData Supplier = new();
}
