namespace Tovlin.Progression.Challenges;

[Pending("challenges")]
public sealed class ChallengesService(GameApi api, Context context, RewardService rewardService)
    : PendingService(api, context, rewardService);
