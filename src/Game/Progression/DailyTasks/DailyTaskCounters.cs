using R3;

namespace Tovlin.Progression.DailyTasks;

public sealed class DailyTaskDigGameCount : DailyTaskProgressManager
{
    protected override Observable<int> Bind() => OneForEach(_events.DigMiniGame.OnDig);
}

public sealed class DailyTaskDigChestCount : DailyTaskProgressManager
{
    protected override Observable<int> Bind() => OneForEach(_events.DigMiniGame.OnChest);
}

public sealed class DailyTaskBankCashbackCount : DailyTaskProgressManager
{
    protected override Observable<int> Bind() => OneForEach(_events.Bank.OnCashbackClaimed);
}

public sealed class DailyTaskBankDepositCount : DailyTaskProgressManager
{
    protected override Observable<int> Bind() => OneForEach(_events.Bank.OnSetDeposit);
}

public sealed class DailyTaskPlayMonths : DailyTaskProgressManager
{
    protected override Observable<int> Bind() => OneForEach(_events.Cycle.MonthObservable);
}

public sealed class DailyTaskSkipWork : DailyTaskProgressManager
{
    protected override Observable<int> Bind() => OneForEach(_events.Work.OnWorkExperienceSpeedUp);
}

public sealed class DailyTaskApplyWork : DailyTaskProgressManager
{
    protected override Observable<int> Bind() => OneForEach(_events.Work.OnWorkChanged);
}

public sealed class DailyTaskApplyWorkCount : DailyTaskProgressManager
{
    protected override Observable<int> Bind() => OneForEach(_events.Work.OnWorkChanged);
}

public sealed class DailyTaskWatchAd : DailyTaskProgressManager
{
    protected override Observable<int> Bind() => OneForEach(_events.Ad.OnAdWatch.Where(type => type == AdType.REWARDED));
}

public sealed class DailyTaskCompleteQuests : DailyTaskProgressManager
{
    protected override Observable<int> Bind() => OneForEach(_events.Goal.GoalCompleted);
}

public sealed class DailyTaskUpgradeBusinessCount : DailyTaskProgressManager
{
    protected override Observable<int> Bind() => OneForEach(_events.Business.OnStar);
}

public sealed class DailyTaskStoryEndId : DailyTaskProgressManager
{
    protected override Observable<int> Bind() => OneForEach(_events.Story.OnStoryEnd);
}

/// <summary>Counts how often a belonging of one kind is changed.</summary>
public abstract class ApplyPropertyCount : DailyTaskProgressManager
{
    public virtual PropertyType PropertyType => PropertyType.Transport;

    protected override Observable<int> Bind() =>
        OneForEach(_events.Properties.OnAnyPropertyChanged.Where(change => change.Type == PropertyType));
}

public sealed class DailyTaskApplyTransportCount : ApplyPropertyCount
{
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
    public override PropertyType PropertyType => PropertyType.Home;
}
