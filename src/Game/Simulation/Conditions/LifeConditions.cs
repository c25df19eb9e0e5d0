namespace Tovlin.Simulation.Conditions;

public sealed class JoyLessThanCondition : AmountCondition
{
    public override bool CheckCondition() => State.Joy.Value.Value <= Amount;
}

public sealed class HealthLessThanCondition : AmountCondition
{
    public override bool CheckCondition() => State.Health.Value.Value <= Amount;
}

/// <summary>The player has lost a life before.</summary>
public sealed class DeathCondition : GameCondition
{
    public override bool CheckCondition() => State.Death.DeathCount > 0;
}

public sealed class ReviveChar() : TolerantCountCondition(1)
{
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

/// <summary>He has so many months ahead of him, at least.</summary>
public sealed class MonthsLeftCondition : CountCondition
{
    public override bool CheckCondition() =>
        State.PlayerInfo.LifeTimeLeft >= State.Cycle.CurrentDate.AddMonths(Needed) - State.Cycle.CurrentDate;
}

/// <summary>He has no more months ahead of him than that.</summary>
public sealed class LastMonthsCondition : CountCondition
{
    public override bool CheckCondition() =>
        State.PlayerInfo.LifeTimeLeft <= State.Cycle.CurrentDate.AddMonths(Needed) - State.Cycle.CurrentDate;
}

/// <summary>His life ends with this month, and no more days than that are left of it.</summary>
public sealed class LastDaysCondition : CountCondition
{
    public override bool CheckCondition()
    {
        var today = State.Cycle.CurrentDate;
        var restOfMonth = today.AddDays(1 - today.Day).AddMonths(1) - today;
        return restOfMonth.TotalDays <= Needed && State.PlayerInfo.LifeTimeLeft < restOfMonth;
    }
}

/// <summary>Somebody is as close as that.</summary>
public sealed class HaveRelationWithLevelCondition() : TolerantCountCondition(0)
{
    public override bool CheckCondition() => State.Relation.Relations.Exists(relation => relation.TagLevel >= Count);
}

/// <summary>The hero's own partner is that far with him, and at home.</summary>
public sealed class PartnerLevelCondition : CountCondition
{
    public override bool CheckCondition() =>
        State.Environment[PropertyType.Relations].Current.Level >= Needed && Context.Services.Partner.IsHome;
}

/// <summary>He has come exactly that far with her; nought before they know each other.</summary>
public sealed class PartnerStepCondition : CountCondition
{
    public override bool CheckCondition() =>
        State.Environment[PropertyType.Relations].Current.Level == Needed && Context.Services.Partner.IsHome;
}

/// <summary>His partner had left him, and he has taken the first step towards her again.</summary>
public sealed class AskedBackCondition : GameCondition
{
    public override bool CheckCondition() => Context.Services.Partner.IsAskedBack;
}

/// <summary>His home costs him that much a month.</summary>
public sealed class HomeCostCondition : AmountCondition
{
    public override bool CheckCondition() => Context.Services.Properies.GetPropertyExpenses(PropertyType.Home) >= Amount;
}

/// <summary>His ride costs him that much a month.</summary>
public sealed class RideCostCondition : AmountCondition
{
    public override bool CheckCondition() => Context.Services.Properies.GetPropertyExpenses(PropertyType.Transport) >= Amount;
}

/// <summary>For so many days nobody has come to help him, or to collect what he owes.</summary>
public sealed class LeftAloneCondition : CountCondition
{
    public override bool CheckCondition() => (State.Cycle.CurrentDate - State.StuckHelper.LastVisit).TotalDays >= Needed;
}
