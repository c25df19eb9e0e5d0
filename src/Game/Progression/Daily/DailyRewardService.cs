namespace Tovlin.Progression.Daily;

[Pending("the daily reward")]
public sealed class DailyRewardService(Context context, GameApi api) : PendingService(context, api);
