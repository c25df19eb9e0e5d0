/*
 * Turns events from all over the game into progress of the digging event's tasks. A class names
 * its event stream in Bind, and the inherited Update adds the incoming value to the task's Current
 * and reports it. DigEventTasksService creates the counters from the class name in a task's row,
 * so renaming a class breaks the rows that name it. DigEventTasksWindowService also tests for
 * these classes to decide where a click on an unfinished task leads.
 */
using R3;

namespace Tovlin.DigEvents.Tasks;

public sealed class DigEventDigCount : DigEventTaskProgressManager
{
    public override Observable<int> Bind() => Each(_events.DigMiniGame.OnDig);
}

public sealed class DigEventDigChestCount : DigEventTaskProgressManager
{
    public override Observable<int> Bind() => Each(_events.DigMiniGame.OnChest);
}

public sealed class DigEventBankCashbackCount : DigEventTaskProgressManager
{
    public override Observable<int> Bind() => Each(_events.Bank.OnCashbackClaimed);
}

public sealed class DigEventBankDepositCount : DigEventTaskProgressManager
{
    public override Observable<int> Bind() => Each(_events.Bank.OnSetDeposit);
}

public sealed class DigEventPlayMonths : DigEventTaskProgressManager
{
    public override Observable<int> Bind() => Each(_events.Cycle.MonthObservable);
}

public sealed class DigEventSkipWork : DigEventTaskProgressManager
{
    public override Observable<int> Bind() => Each(_events.Work.OnWorkExperienceSpeedUp);
}

public sealed class DigEventApplyWork : DigEventTaskProgressManager
{
    public override Observable<int> Bind() => Each(_events.Work.OnWorkChanged);
}

public sealed class DigEventWatchAd : DigEventTaskProgressManager
{
    /// <summary>
    /// Adverts of other types are filtered out here, so they leave the task unchanged.
    /// </summary>
    public override Observable<int> Bind() => Each(_events.Ad.OnAdWatch.Where(type => type == AdType.REWARDED));
}

/// <summary>Counts how often the game was started.</summary>
public sealed class DigEventLogin : DigEventTaskProgressManager
{
    public override Observable<int> Bind() => Each(_events.Lifecycle.OnGameReady);

    /// <summary>
    /// From 1 upwards this total replaces Current instead of being added to it. A task first
    /// created in session 7 starts at 7, so that session doesn't count, and session 8 gives a
    /// progress of 1.
    /// </summary>
    public override int GetAbsoluteValue() => (int)World.Current.Device.SessionCount;
}

public sealed class DigEventCompleteQuests : DigEventTaskProgressManager
{
    public override Observable<int> Bind() => Each(_events.Goal.GoalCompleted);
}

public sealed class DigEventUpgradeBusinessCount : DigEventTaskProgressManager
{
    public override Observable<int> Bind() => Each(_events.Business.OnStar);
}

public sealed class DigEventStoryEnd : DigEventTaskProgressManager
{
    public override Observable<int> Bind() => Each(_events.Story.OnStoryEnd);
}

/// <summary>Counts how often the player starts using a property of a certain type.</summary>
public abstract class ApplyPropertyCount : DigEventTaskProgressManager
{
    /// <summary>
    /// The tasks window reads this too, to open the environment screen at the matching type.
    /// </summary>
    public abstract PropertyType PropertyType { get; }

    public override Observable<int> Bind() => Each(_events.Properties.OnAnyPropertyChanged.Where(change => change.Type == PropertyType));
}

public sealed class DigEventApplyTransportCount : ApplyPropertyCount
{
    public override PropertyType PropertyType => PropertyType.Transport;
}

public sealed class DigEventApplyClothesCount : ApplyPropertyCount
{
    public override PropertyType PropertyType => PropertyType.Clothes;
}

public sealed class DigEventApplyRelationsCount : ApplyPropertyCount
{
    public override PropertyType PropertyType => PropertyType.Relations;
}

public sealed class DigEventApplyFoodCount : ApplyPropertyCount
{
    public override PropertyType PropertyType => PropertyType.Food;
}

public sealed class DigEventApplyHomeCount : ApplyPropertyCount
{
    public override PropertyType PropertyType => PropertyType.Home;
}
