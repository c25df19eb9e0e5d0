namespace Tovlin.Progression.Rewards;

public sealed class RewardService(Context context, GameApi api, RewardFactory rewardFactory)
    : RewardServiceBase(context, api, rewardFactory);
