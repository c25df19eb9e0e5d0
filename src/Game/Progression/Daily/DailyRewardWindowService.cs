namespace Tovlin.Progression.Daily;

[Pending("the daily reward (window)")]
public sealed class DailyRewardWindowService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui)
{
    public void DelayedShowIfCanClaim() { }
}
