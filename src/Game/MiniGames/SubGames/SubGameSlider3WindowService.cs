namespace Tovlin.MiniGames.SubGames;

[Pending("small games (window)")]
public sealed class SubGameSlider3WindowService(Context context, GameApi api, UiService ui) : PendingService(context, api, ui)
{
    /// <summary>Ends with whether the game was won; one that isn't there is.</summary>
    public Task<bool> Show(Action cbOnComplete)
    {
        cbOnComplete();
        return Task.FromResult(true);
    }
}
