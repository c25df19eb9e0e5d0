/*
 * Holds the table of daily rewards, whose row order is the order of claims.
 */
namespace Tovlin.Progression.Daily;

public sealed class DailyRewardStaticContainer
{
    public const string Path = "DailyReward";

    public CollectionRepository<DailyRewardPrototype> DailyRewardPrototype = new();
}
