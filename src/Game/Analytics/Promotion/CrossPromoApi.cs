/*
 * Offers the calls for promoting other games without any effect. The tasks are already complete,
 * so a caller that awaits them goes on at once, and UiUpdate yields false.
 */
namespace Tovlin.Analytics.Promotion;

[Pending("other games by the maker")]
public sealed class CrossPromoApi(Context context, GameApi api, UiService ui) : PendingService(context, api, ui)
{
    public void Update() { }

    public Task CrossPromoTV() => Task.CompletedTask;

    public Task CrossPromoHD() => Task.CompletedTask;

    public Task ShowSupplierPromo(CrossPromoSupplierData supplier) => Task.CompletedTask;

    public Task<bool> UiUpdate() => Task.FromResult(false);
}
