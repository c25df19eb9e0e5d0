using R3;

namespace Tovlin.Progression.Daily;

public sealed class DailyRewardEventContainer
{
    /// <summary>Comes when the player has claimed a reward. It passes the index of its row.</summary>
    public Subject<int> OnDailyRewardClaimed = new();
    public Subject<Unit> OnDailyRewardCanClaim = new();
}
