namespace Tovlin.Monetization.Adverts;

[Pending("the question about tickets")]
public sealed class AdTicketsDialogService(Context context, GameApi api, UiService ui) : PendingService(context, api, ui)
{
    public enum Result
    {
        None = 0,
        WatchAd = 1,
        UseTicket = 2,
        GoToShop = 3,
    }

    /// <summary>Ends with the player's choice. The dialog stays until it is hidden.</summary>
    public Task<Result> Show() => Task.FromResult(Result.None);

    public void Hide() { }
}
