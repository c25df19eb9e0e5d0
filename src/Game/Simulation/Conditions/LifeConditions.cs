/*
 * Yes-or-no checks on the hero's joy, health, age, deaths, revivals and relations. Init stores the
 * table's value through the base classes, so it must run before CheckCondition, which reads the
 * current state on each call. Limits are inclusive: with an amount of 20, a joy of exactly 20
 * already counts as low.
 */
namespace Tovlin.Simulation.Conditions;

public sealed class JoyLessThanCondition : AmountCondition
{
    public override bool CheckCondition() => State.Joy.Value.Value <= Amount;
}

public sealed class HealthLessThanCondition : AmountCondition
{
    public override bool CheckCondition() => State.Health.Value.Value <= Amount;
}

/// <summary>Whether the hero of an earlier life has died.</summary>
public sealed class DeathCondition : GameCondition
{
    public override bool CheckCondition() => State.Death.DeathCount > 0;
}

public sealed class ReviveChar() : TolerantCountCondition(1)
{
    /// <summary>
    /// One revival is enough when the table's text is no whole number; a missing value still
    /// throws.
    /// </summary>
    public override bool CheckCondition() => State.PlayerInfo.RevivesCount >= Count;
}

public sealed class AgeMoreThenCondition() : TolerantCountCondition(0)
{
    public override bool CheckCondition() => State.PlayerInfo.Age >= Count;
}

public sealed class AgeLeftLessThenCondition() : TolerantCountCondition(0)
{
    public override bool CheckCondition() => Count >= PlayerUtils.GetYears(State.PlayerInfo.LifeTimeLeft);
}

/// <summary>Whether any friend or partner has reached this level of closeness.</summary>
public sealed class HaveRelationWithLevelCondition() : TolerantCountCondition(0)
{
    public override bool CheckCondition() => State.Relation.Relations.Exists(relation => relation.TagLevel >= Count);
}
