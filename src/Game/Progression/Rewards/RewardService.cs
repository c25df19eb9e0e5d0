/*
 * Offers RewardServiceBase to other code as IRewardService, adding no members.
 */
namespace Tovlin.Progression.Rewards;

public interface IRewardService : IRewardServiceBase;

public sealed class RewardService(Context context, GameApi api, RewardFactory rewardFactory)
    : RewardServiceBase(context, api, rewardFactory), IRewardService;
