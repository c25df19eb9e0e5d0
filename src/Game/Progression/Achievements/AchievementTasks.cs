/*
 * Defines the goals that the achievements table can name. A task pairs Check, which compares a
 * live value with Target, with Bind, which emits when that value may have changed.
 * AchievementsNewService creates a task from its class name, so renaming a class breaks the table
 * entries that use it. Init must run before Check or Bind, because it supplies the data and events
 * they read. A Target of 0 is met by a count of zero.
 */
using R3;

namespace Tovlin.Progression.Achievements;

public sealed class ApplyWorkAchievementTask : AchievementNewTask
{
    public override bool Check() => _dynamic.Work.Level >= Target;

    /// <summary>
    /// The payload is dropped because Check reads the level from the data again.
    /// </summary>
    public override Observable<Unit> Bind() => _events.Work.OnWorkChanged.AsUnitObservable();
}

public sealed class ApplyEducationAchievementTask : AchievementNewTask
{
    public override bool Check() => _dynamic.Education.CompletedLevel >= Target;

    public override Observable<Unit> Bind() => _events.Education.OnEducationChange;
}

public sealed class OpenBusinessAchievementTask : AchievementNewTask
{
    public override bool Check() => _dynamic.Business.ActiveBusinesses.Count >= Target;

    public override Observable<Unit> Bind() => _events.Business.OnOpen.AsUnitObservable();
}

public sealed class UpgradeBusinessAchievementTask : AchievementNewTask
{
    /// <summary>
    /// The first star doesn't count as an upgrade. Businesses with 3, 1 and 2 stars give 2 + 0 + 1
    /// = 3, which meets a Target of 3.
    /// </summary>
    public override bool Check() => _dynamic.Business.ActiveBusinesses.Sum(business => business.Stars - 1) >= Target;

    public override Observable<Unit> Bind() => _events.Business.OnStar.AsUnitObservable();
}

public sealed class UpgradeCarAchievementTask : AchievementNewTask
{
    /// <summary>
    /// A car counts once, however often it is upgraded, because Upgraded is a yes or no.
    /// </summary>
    public override bool Check() => _dynamic.Garage.List.Count(car => car.Upgraded) >= Target;

    public override Observable<Unit> Bind() => _events.Garage.OnGarageUpgrade;
}

public sealed class GetCarAchievementTask : AchievementNewTask
{
    public override bool Check() => _dynamic.Garage.List.Count >= Target;

    public override Observable<Unit> Bind() => _events.Garage.OnGarageBuy.AsUnitObservable();
}

public sealed class SetBankDepositAchievementTask : AchievementNewTask
{
    /// <summary>
    /// Compares a running total of opened deposits, not the number open now.
    /// </summary>
    public override bool Check() => _dynamic.Bank.TotalOpenedDeposits >= Target;

    public override Observable<Unit> Bind() => _events.Bank.OnSetDeposit;
}

public sealed class ClaimBankDepositAchievementTask : AchievementNewTask
{
    public override bool Check() => _dynamic.Bank.TotalClaimedDeposits >= Target;

    public override Observable<Unit> Bind() => _events.Bank.OnClaimDeposit.AsUnitObservable();
}

public sealed class SlotsSpinAchievementTask : AchievementNewTask
{
    public override bool Check() => _dynamic.Slots.TotalSpinsCount >= Target;

    public override Observable<Unit> Bind() => _events.Slots.OnSpin.AsUnitObservable();
}

public sealed class MoneyGunEarnAchievementTask : AchievementNewTask
{
    public override bool Check() => _dynamic.MoneyGun.TotalEarnedMoney >= Target;

    public override Observable<Unit> Bind() => _events.MoneyGun.OnCollect.AsUnitObservable();
}

public sealed class CompleteGoalAchievementTask : AchievementNewTask
{
    public override bool Check() => _dynamic.Goal.GoalIndex >= Target;

    public override Observable<Unit> Bind() => _events.Goal.GoalCompleted;
}

public sealed class HireManagerAchievementTask : AchievementNewTask
{
    /// <summary>
    /// The count and the event come from two different helpers. Change them together, or Check may
    /// not run when its result changes.
    /// </summary>
    public override bool Check() => HireManagerTotal.Count(_dynamic.Business) >= Target;

    public override Observable<Unit> Bind() => HireManagerCount.Hired(_events.Business).AsUnitObservable();
}

public sealed class MaxMoneyAchievementTask : AchievementNewTask
{
    /// <summary>
    /// The pause in currency updates that Bind waits for. A further update within this second
    /// starts the wait again, so steady income doesn't cause a check at each change.
    /// </summary>
    private static readonly TimeSpan CheckDelay = TimeSpan.FromSeconds(1);

    /// <summary>
    /// Uses the highest amount instead of the present balance, so spending money doesn't undo the
    /// progress.
    /// </summary>
    public override bool Check() => _dynamic.Currency.MaxMoney >= Target;

    public override Observable<Unit> Bind() =>
        _events.Currency.OnCurrencyUpdated.Debounce(CheckDelay).Where(update => update.Type == CurrencyType.Money).AsUnitObservable();
}

/// <summary>Asks for a level of one kind of belonging.</summary>
public class ApplyEnvironmentAchievementTask : AchievementNewTask
{
    /// <summary>
    /// The one member that the subclasses override. Check and Bind both read it, so the level and
    /// the event belong to the same kind.
    /// </summary>
    public virtual PropertyType PropertyType => PropertyType.Transport;

    public override bool Check() => _dynamic.Environment[PropertyType].Level >= Target;

    /// <summary>
    /// The event covers changes of any belonging, so other kinds are filtered out here.
    /// </summary>
    public override Observable<Unit> Bind() =>
        _events.Properties.OnAnyPropertyChanged.Where(change => change.Type == PropertyType).AsUnitObservable();
}

/// <summary>
/// Has the same kind as its base class, but gives the table the name "ApplyTransport".
/// </summary>
public sealed class ApplyTransportAchievementTask : ApplyEnvironmentAchievementTask
{
    public override PropertyType PropertyType => PropertyType.Transport;
}

public sealed class ApplyClothesAchievementTask : ApplyEnvironmentAchievementTask
{
    public override PropertyType PropertyType => PropertyType.Clothes;
}

/// <summary>
/// PictureOf in the window knows this class by name; the other belongings get the trophy.
/// </summary>
public sealed class ApplyRelationsAchievementTask : ApplyEnvironmentAchievementTask
{
    public override PropertyType PropertyType => PropertyType.Relations;
}

public sealed class ApplyFoodAchievementTask : ApplyEnvironmentAchievementTask
{
    public override PropertyType PropertyType => PropertyType.Food;
}

public sealed class ApplyHomeAchievementTask : ApplyEnvironmentAchievementTask
{
    public override PropertyType PropertyType => PropertyType.Home;
}
