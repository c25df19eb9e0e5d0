/*
 * Holds what DailyRewardService saves; CanClaim is absent because Update derives it from
 * NextClaim.
 */
namespace Tovlin.Progression.Daily;

public sealed class DailyRewardPersistentContainer
{
    public int RewardIndex;
    public int Circle;
    public DateTime NextClaim;
}
