namespace Tovlin.MiniGames.SubGames;

[Pending("small games (window)")]
public sealed class SubGameFightWindowService(Context context, GameApi api, UiService ui) : PendingService(context, api, ui)
{
    /// <summary>Ends with whether the game was won; one that isn't there is.</summary>
    public Task<bool> Show(string daskEmotion, string enemyImage, Action cbOnComplete)
    {
        cbOnComplete();
        return Task.FromResult(true);
    }
}
