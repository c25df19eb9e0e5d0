namespace Tovlin.Progression.Daily;

[Pending("the daily reward")]
public sealed class DailyRewardStaticContainer
{
    public const string Path = "DailyReward";

    public CollectionRepository<DailyRewardPrototype> DailyRewardPrototype = new();
}
