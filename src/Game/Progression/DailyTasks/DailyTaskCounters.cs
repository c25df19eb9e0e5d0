/*
 * Turns game events into progress for daily tasks. Each counter overrides Bind to choose one event
 * stream, narrows it with Where if only some events count, and passes it to the inherited Each,
 * which yields the Observable<int>. The counters for belongings share the Bind of
 * ApplyPropertyCount and differ only in their PropertyType. A DailyTaskEntity holds its counter in
 * ProgressManager.
 */
using R3;

namespace Tovlin.Progression.DailyTasks;

public sealed class DailyTaskDigGameCount : DailyTaskProgressManager
{
    public override Observable<int> Bind() => Each(_events.DigMiniGame.OnDig);
}

public sealed class DailyTaskDigChestCount : DailyTaskProgressManager
{
    public override Observable<int> Bind() => Each(_events.DigMiniGame.OnChest);
}

public sealed class DailyTaskBankCashbackCount : DailyTaskProgressManager
{
    public override Observable<int> Bind() => Each(_events.Bank.OnCashbackClaimed);
}

public sealed class DailyTaskBankDepositCount : DailyTaskProgressManager
{
    public override Observable<int> Bind() => Each(_events.Bank.OnSetDeposit);
}

public sealed class DailyTaskPlayMonths : DailyTaskProgressManager
{
    public override Observable<int> Bind() => Each(_events.Cycle.MonthObservable);
}

/// <summary>
/// Follows the speeding up of work experience, not a change of job.
/// </summary>
public sealed class DailyTaskSkipWork : DailyTaskProgressManager
{
    public override Observable<int> Bind() => Each(_events.Work.OnWorkExperienceSpeedUp);
}

public sealed class DailyTaskApplyWork : DailyTaskProgressManager
{
    public override Observable<int> Bind() => Each(_events.Work.OnWorkChanged);
}

/// <summary>
/// Listens to the same stream as DailyTaskApplyWork, so one change of job reaches tasks of both
/// kinds.
/// </summary>
public sealed class DailyTaskApplyWorkCount : DailyTaskProgressManager
{
    public override Observable<int> Bind() => Each(_events.Work.OnWorkChanged);
}

public sealed class DailyTaskWatchAd : DailyTaskProgressManager
{
    /// <summary>
    /// Ads of other types are watched too and come through the same stream, so without this filter
    /// they would count.
    /// </summary>
    public override Observable<int> Bind() => Each(_events.Ad.OnAdWatch.Where(type => type == AdType.REWARDED));
}

public sealed class DailyTaskCompleteQuests : DailyTaskProgressManager
{
    public override Observable<int> Bind() => Each(_events.Goal.GoalCompleted);
}

public sealed class DailyTaskUpgradeBusinessCount : DailyTaskProgressManager
{
    public override Observable<int> Bind() => Each(_events.Business.OnStar);
}

public sealed class DailyTaskStoryEndId : DailyTaskProgressManager
{
    public override Observable<int> Bind() => Each(_events.Story.OnStoryEnd);
}

/// <summary>Counts how often the hero changes a belonging of one kind.</summary>
public abstract class ApplyPropertyCount : DailyTaskProgressManager
{
    /// <summary>
    /// The kind that counts. A subclass that doesn't override it counts transport.
    /// </summary>
    public virtual PropertyType PropertyType => PropertyType.Transport;

    /// <summary>
    /// All kinds of belongings share this stream. The filter reads PropertyType for each change, so
    /// the override decides: with Food, a change of Clothes is dropped.
    /// </summary>
    public override Observable<int> Bind() => Each(_events.Properties.OnAnyPropertyChanged.Where(change => change.Type == PropertyType));
}

public sealed class DailyTaskApplyTransportCount : ApplyPropertyCount
{
    /// <summary>
    /// Repeats the default of the base class, so this counter stays right if that default changes.
    /// </summary>
    public override PropertyType PropertyType => PropertyType.Transport;
}

public sealed class DailyTaskApplyClothesCount : ApplyPropertyCount
{
    public override PropertyType PropertyType => PropertyType.Clothes;
}

public sealed class DailyTaskApplyRelationsCount : ApplyPropertyCount
{
    public override PropertyType PropertyType => PropertyType.Relations;
}

public sealed class DailyTaskApplyFoodCount : ApplyPropertyCount
{
    public override PropertyType PropertyType => PropertyType.Food;
}

public sealed class DailyTaskApplyHomeCount : ApplyPropertyCount
{
    /// <summary>
    /// Without this override, the counter would follow transport instead of homes.
    /// </summary>
    public override PropertyType PropertyType => PropertyType.Home;
}
