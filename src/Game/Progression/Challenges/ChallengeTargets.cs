/*
 * Fixes what a challenge asks for at the moment it is created. Setup combines a prototype from the
 * table with the hero's present job or money, so later changes to either don't move the goal.
 * ChallengesService watches a ChallengeWorkTarget and sets its IsReached.
 */
namespace Tovlin.Progression.Challenges;

/// <summary>The target of a running challenge. It depends on the job and the money that the hero had when the challenge began.</summary>
public class ChallengeTargetBase
{
    /// <summary>
    /// ChallengesService sets this when a good enough job comes and doesn't clear it if the hero
    /// changes to a lesser one before the check.
    /// </summary>
    public bool IsReached;

    public virtual void Setup(Context context, IChallengeTargetPrototype prototype)
    {
    }
}

public sealed class ChallengeWorkTarget : ChallengeTargetBase
{
    public int WorkLevel;

    public override void Setup(Context context, IChallengeTargetPrototype prototype)
    {
        // The cap keeps the goal within the table: with a top level of 10 and a distance of 2,
        // level 4 gives 6, but level 9 gives 10. Without a job, WorkLevel stays 0.
        if (prototype is ChallengeWorkTargetPrototype work && context.DynamicData.Work.Current is { } job)
            WorkLevel = Math.Min(job.Level + work.LevelDistance, context.StaticData.Work.Repository.List.Max(row => row.Level));
    }
}

public sealed class ChallengeMoneyTarget : ChallengeTargetBase
{
    public double Money;
    public double TargetValue;

    public override void Setup(Context context, IChallengeTargetPrototype prototype)
    {
        if (prototype is not ChallengeMoneyTargetPrototype money)
            return;
        Money = money.Money;
        // With 500 in hand and Money at 3000, the goal is 3500.
        TargetValue = Money + context.DynamicData.Currency.Money.Value;
    }
}

public sealed class ChallengeSalaryMoneyTarget : ChallengeTargetBase
{
    public double SalaryMultiplier;
    public double TargetValue;

    public override void Setup(Context context, IChallengeTargetPrototype prototype)
    {
        if (prototype is not ChallengeSalaryMoneyTargetPrototype salaries)
            return;
        SalaryMultiplier = salaries.SalaryMultiplier;
        // With 200 in hand, a salary of 100 and a multiplier of 5, the goal is 700.
        TargetValue = context.DynamicData.Currency.Money.Value + SalaryMultiplier * context.DynamicData.Work.Salary;
    }
}
