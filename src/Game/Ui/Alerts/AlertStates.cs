/*
 * Works out, for each kind of alert, whether its mark should be on. Initialize must hand over the
 * context first; after that, GetAlertState asks the subclass's IsOn and turns the answer into
 * Update or None. Nothing is cached, so the answer follows the game data and services at the
 * moment of the call. Classes whose IsOn is a constant false keep their mark off.
 */
namespace Tovlin.Ui.Alerts;

/// <summary>A state that is a plain yes or no.</summary>
public abstract class YesNoAlert : IAlertState
{
    /// <summary>
    /// Null until Initialize has run, so IsOn, Data and IsUnlocked must not be used before that.
    /// </summary>
    protected Context Context { get; private set; } = null!;

    protected DynamicData Data => Context.DynamicData;

    public void Initialize(Context context) => Context = context;

    /// <summary>
    /// Ignores param, since these alerts don't belong to one of many items, and never returns New.
    /// </summary>
    public AlertStateType GetAlertState(object? param = null) => IsOn() ? AlertStateType.Update : AlertStateType.None;

    protected abstract bool IsOn();

    protected bool IsUnlocked(GameTriggerType trigger) => Data.GameTrigger.IsActivate(trigger);
}

/// <summary>There is a job to take: any at all, or the next one.</summary>
public sealed class WorkAlert : YesNoAlert
{
    protected override bool IsOn()
    {
        var work = Context.Services.Work;
        // Without a job the mark is on at once and no next job is looked up. With one, there must
        // be a next job that passes the environment check; a null next job leaves the mark off.
        return !Data.Work.HasWork || (work.GetNextWork() is { } next && Context.Services.Requirements.CheckOnlyEnvironment(next));
    }
}

/// <summary>Nothing but more joy, and months in the present job, is missing for the next one.</summary>
public sealed class JoyAlert : YesNoAlert
{
    protected override bool IsOn()
    {
        var requirements = Context.Services.Requirements;
        // Both checks look at the same next job; if there is none, the mark stays off.
        return Context.Services.Work.GetNextWork() is { } next && requirements.CheckAllExeptWorkAndJoy(next) && requirements.JoyRequired(next);
    }
}

/// <summary>Money waits in the bank.</summary>
public sealed class BankAlert : YesNoAlert
{
    protected override bool IsOn() => Context.Services.Bank.CashbackReady() || Context.Api.Bank.HasDoneDeposites();
}

public sealed class DailyRewardAlert : YesNoAlert
{
    /// <summary>
    /// The trigger comes first: a reward that can be claimed gets no mark until daily rewards are
    /// unlocked.
    /// </summary>
    protected override bool IsOn() => IsUnlocked(GameTriggers.DailyRewardUnlocked) && Data.DailyReward.CanClaim;
}

public sealed class SlotsAlert : YesNoAlert
{
    protected override bool IsOn() => false;
}

/// <summary>The present goal is reached and can be claimed.</summary>
public sealed class GoalAlert : YesNoAlert
{
    /// <summary>
    /// The pattern also covers a missing goal: null doesn't match, so the mark is off.
    /// </summary>
    protected override bool IsOn() => Data.Goal.Goal is { Status: GoalStatus.Completed };
}

[Pending("the money gun")]
public sealed class MoneyGunAlert : YesNoAlert
{
    protected override bool IsOn() => false;
}

[Pending("challenges")]
public sealed class ChallengesAlert : YesNoAlert
{
    protected override bool IsOn() => false;
}

[Pending("businesses")]
public sealed class BusinessAlert : YesNoAlert
{
    protected override bool IsOn() => false;
}

[Pending("the mega bonus")]
public sealed class MegaBonusAlert : YesNoAlert
{
    protected override bool IsOn() => false;
}

[Pending("other games by the maker")]
public sealed class CrossPromoAlert : YesNoAlert
{
    protected override bool IsOn() => false;
}

[Pending("the digging game")]
public sealed class MiniGamesAlert : YesNoAlert
{
    protected override bool IsOn() => false;
}

[Pending("the digging game")]
public sealed class DigGameAlert : YesNoAlert
{
    protected override bool IsOn() => false;
}

[Pending("achievements")]
public sealed class AchievementsAlert : YesNoAlert
{
    protected override bool IsOn() => false;
}

[Pending("relations")]
public sealed class RelationAlert : YesNoAlert
{
    protected override bool IsOn() => false;
}
