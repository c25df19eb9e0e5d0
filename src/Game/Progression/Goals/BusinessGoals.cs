/*
 * Counts goals about opening and upgrading businesses and hiring managers. Classes based on
 * BaseGoalProgressManager add up events from the start of the goal, while those based on StateGoal
 * read the present state again at each event and ignore the number it carries.
 */
using R3;

namespace Tovlin.Progression.Goals;

public sealed class OpenBusinessId : YesNoGoal
{
    public override GoalTarget Target => GoalTarget.Business;

    /// <summary>
    /// Read again when OnOpen comes, so the business must already be in ActiveBusinesses by then.
    /// </summary>
    protected override bool IsReached() => Context.DynamicData.Business.ActiveBusinesses.Exists(business => business.Id == Wanted);

    protected override Observable<double> Bind() => Context.Events.Business.OnOpen.Where(opened => opened.ID == Wanted).Select(_ => 1.0);
}

public sealed class OpenBusinessCount : BaseGoalProgressManager
{
    public override GoalTarget Target => GoalTarget.Business;

    protected override Observable<double> Bind() => Context.Events.Business.OnOpen.Select(_ => 1.0);
}

/// <summary>
/// Businesses opened earlier count: with 3 open and 5 wanted, the goal starts at 3.
/// </summary>
public sealed class OpenBusinessTotal : StateGoal
{
    public override GoalTarget Target => GoalTarget.Business;

    protected override double Read() => Context.DynamicData.Business.ActiveBusinesses.Count;

    protected override Observable<double> Bind() => Context.Events.Business.OnOpen.Select(_ => 1.0);
}

public sealed class UpgradeBusinessCount : BaseGoalProgressManager
{
    public override GoalTarget Target => GoalTarget.Business;

    protected override Observable<double> Bind() => Context.Events.Business.OnStar.Select(_ => 1.0);
}

/// <summary>Counts hired managers. The manager of all businesses counts as so many that every goal of this kind is reached.</summary>
public sealed class HireManagerCount : BaseGoalProgressManager
{
    internal const double ManagerOfAll = 99;

    public override GoalTarget Target => GoalTarget.Business;

    /// <summary>
    /// A manager of all who was hired earlier sends no new event, so the state is checked here. The
    /// base call must come first because it sets Current to 0.
    /// </summary>
    public override void ResetTarget(string value)
    {
        base.ResetTarget(value);
        if (Context.DynamicData.Business.GlobalManagerState == BusinessContainer.EGlobalManagerState.Endless)
            Progress.Current = ManagerOfAll;
    }

    protected override Observable<double> Bind() => Hired(Context.Events.Business);

    /// <summary>
    /// HireManagerTotal uses this stream only as a signal to count again.
    /// </summary>
    internal static Observable<double> Hired(BusinessContainer.Events events) =>
        events.OnHireGlobalManager.Select(_ => ManagerOfAll).Merge(events.OnHireManager.Select(_ => 1.0));
}

public sealed class HireManagerTotal : StateGoal
{
    /// <summary>
    /// Without the endless manager, counts the active businesses that have their own.
    /// </summary>
    internal static double Count(BusinessContainer.Dynamic businesses) =>
        businesses.GlobalManagerState == BusinessContainer.EGlobalManagerState.Endless
            ? HireManagerCount.ManagerOfAll
            : businesses.ActiveBusinesses.Count(business => business.HaveManager);

    protected override double Read() => Count(Context.DynamicData.Business);

    protected override Observable<double> Bind() => HireManagerCount.Hired(Context.Events.Business);
}
