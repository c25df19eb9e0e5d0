namespace Tovlin.Progression.Daily;

[Pending("the daily reward")]
public sealed class DailyRewardService(Context context, GameApi api) : PendingService(context, api)
{
    public void SetRewardReady() { }

    public void Update(DateTime gameStart, bool force) => _ = (gameStart, force);
}
