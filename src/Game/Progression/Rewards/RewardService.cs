namespace Tovlin.Progression.Rewards;

[Pending("rewards")]
public sealed class RewardService(Context context, GameApi api, RewardFactory rewardFactory) : PendingService(context, api, rewardFactory);
