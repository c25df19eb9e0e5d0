using R3;

namespace Tovlin.Progression.Daily;

[Pending("the daily reward")]
public sealed class DailyRewardEventContainer
{
    /// <summary>Tells the row that was claimed.</summary>
    public Subject<int> OnDailyRewardClaimed = new();
    public Subject<Unit> OnDailyRewardCanClaim = new();
}
