/*
 * Counts purchases for health and joy, either any purchase or, in CareGoal, only that of one item.
 * Init must run before ResetTarget, which writes to the progress of the goal.
 */
using R3;

namespace Tovlin.Progression.Goals;

public sealed class HealthCount : BaseGoalProgressManager
{
    public override GoalTarget Target => GoalTarget.Health;

    protected override Observable<double> Bind() => Context.Events.Health.OnBuy.Select(_ => 1.0);
}

public sealed class JoyCount : BaseGoalProgressManager
{
    public override GoalTarget Target => GoalTarget.Joy;

    protected override Observable<double> Bind() => Context.Events.Joy.OnBuy.Select(_ => 1.0);
}

/// <summary>Asks the player to buy a certain thing for health or joy. Earlier purchases don't count.</summary>
public abstract class CareGoal : BaseGoalProgressManager
{
    private string _id = "";

    public override void ResetTarget(string value)
    {
        // The value is an item id, not a number, so the number to reach is set to 1.
        base.ResetTarget("1");
        _id = value;
    }

    protected abstract VitalEvents Events { get; }

    /// <summary>
    /// The filter reads _id at each purchase, so an id set after subscribing still applies.
    /// </summary>
    protected override Observable<double> Bind() => Events.OnBuy.Where(bought => bought.Item.ID == _id).Select(_ => 1.0);
}

public sealed class HealthId : CareGoal
{
    public override GoalTarget Target => GoalTarget.Health;

    protected override VitalEvents Events => Context.Events.Health;
}

public sealed class JoyId : CareGoal
{
    public override GoalTarget Target => GoalTarget.Joy;

    protected override VitalEvents Events => Context.Events.Joy;
}
