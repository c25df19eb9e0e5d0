namespace Tovlin.Monetization.Adverts;

[Pending("the coffee break")]
public sealed class CoffeeBreakScreenService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui)
{
    /// <summary>The player no longer wants to wait for the advert.</summary>
    public bool IsCanceled => false;

    public void ShowRewarded() { }

    public void ShowCancelButton() { }

    /// <summary>The waiting is over.</summary>
    public void Stop() { }
}
