/*
 * Switches the alert on while an available recommendation is not yet marked as shown.
 */
namespace Tovlin.Analytics.CrossPromo;

public sealed class CrossPromoAlert : YesNoAlert
{
    protected override bool IsOn() =>
        Data.CrossPromo.Supplier.Suppliers.Exists(supplier => supplier is { Status: SupplierStatus.Available, IsShowed: false });
}
