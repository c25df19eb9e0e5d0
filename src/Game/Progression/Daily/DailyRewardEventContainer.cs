using R3;

namespace Tovlin.Progression.Daily;

public sealed class DailyRewardEventContainer
{
    /// <summary>Tells the row that was claimed.</summary>
    public Subject<int> OnDailyRewardClaimed = new();
    public Subject<Unit> OnDailyRewardCanClaim = new();
}
