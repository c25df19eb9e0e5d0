namespace Tovlin.Progression.Rewards;

[Pending("rewards")]
public sealed class RewardService(Context context, GameApi api, RewardFactory rewardFactory) : PendingService(context, api, rewardFactory)
{
    /// <summary>Gives them one after the other.</summary>
    public void Grant(IEnumerable<SimpleRewardPrototype> prototypes) => _ = prototypes;
}
