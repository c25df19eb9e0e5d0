namespace Tovlin.Analytics.Promotion;

[Pending("other games by the maker")]
public sealed class CrossPromoApi(Context context, GameApi api, UiService ui) : PendingService(context, api, ui)
{
    public void Update() { }

    public Task<bool> UiUpdate() => Task.FromResult(false);
}
