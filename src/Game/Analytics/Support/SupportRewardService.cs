namespace Tovlin.Analytics.Support;

[Pending("support codes")]
public sealed class SupportRewardService(Context context, GameApi api, UiService ui) : PendingService(context, api, ui)
{
    /// <summary>Takes a code from the player. Returns whether it was good.</summary>
    public Task<bool> ShowWindow() => Task.FromResult(false);
}
