namespace Tovlin.Simulation.Conditions;

public sealed class MoneyLessThanCondition : AmountCondition
{
    public override bool CheckCondition() => State.Currency.Money.Value <= Amount;
}

/// <summary>Whether the hero has lost money for at least this many days in a row. Despite the name, days are counted.</summary>
public sealed class NegativeGrowthMonthsCount : CountCondition
{
    public override bool CheckCondition() => State.Income.NegativeGrowthMonthsCount >= Needed;
}

/// <summary>Whether the hero has earned money for at least this many days in a row. Despite the name, days are counted.</summary>
public sealed class PositiveGrowthMonthsCount : CountCondition
{
    public override bool CheckCondition() => State.Income.PositiveGrowthMonthsCount >= Needed;
}

/// <summary>Whether the hero would run out of money within the given number of months, with today's salary and costs.</summary>
public sealed class BankruptCondition : CountCondition
{
    public override bool CheckCondition()
    {
        if (!State.Ftue.Completed)
            return false;
        var costs = Context.Services.Education.GetMonthlyCost();
        foreach (var belonging in State.Environment.Map.Values)
            costs += Context.Services.Environment.GetMonthlyCost(belonging.Current);
        return State.Currency.Money.Value + State.Work.Salary * Needed - costs * Needed <= 0;
    }
}

/// <summary>Whether the player has bought anything for real money.</summary>
public sealed class MiserUserCondition : GameCondition
{
    public override bool CheckCondition() => State.IAP.BoughtProducts.Count > 0;
}
