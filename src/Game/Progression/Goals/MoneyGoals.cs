using R3;

namespace Tovlin.Progression.Goals;

public sealed class MoneyInWallet : StateGoal
{
    protected override double Read() => Context.DynamicData.Currency.Money.Value;

    protected override Observable<double> Bind() =>
        Context.Events.Currency.OnCurrencyUpdated.Where(change => change.Type == CurrencyType.Money).Select(change => change.CurrentValue);
}

/// <summary>Counts all money that the player gets. What he spends doesn't reduce it.</summary>
public sealed class MoneyCollect : BaseGoalProgressManager
{
    private double _balance;

    public override void ResetTarget(string value)
    {
        base.ResetTarget(value);
        _balance = Context.DynamicData.Currency.Money.Value;
    }

    protected override Observable<double> Bind() =>
        Context.Events.Currency.OnCurrencyUpdated
            .Where(change => change.Type == CurrencyType.Money)
            .Select(Gain)
            .Where(gain => gain > 0);

    /// <summary>
    /// By how much the money has grown since the last event. The event has the amount, but not whether it was added or taken.
    /// </summary>
    private double Gain(CurrencyUpdatedDate change)
    {
        var gain = change.CurrentValue - _balance;
        _balance = change.CurrentValue;
        return gain;
    }
}

public abstract class BankGoal : BaseGoalProgressManager
{
    public override GoalTarget Target => GoalTarget.Bank;
}

public sealed class BankCashbackCount : BankGoal
{
    protected override Observable<double> Bind() => Context.Events.Bank.OnCashbackClaimed.Select(_ => 1.0);
}

public sealed class BankCashbackRevenue : BankGoal
{
    protected override Observable<double> Bind() => Context.Events.Bank.OnCashbackClaimed;
}

public sealed class BankDepositCount : BankGoal
{
    protected override Observable<double> Bind() => Context.Events.Bank.OnSetDeposit.Select(_ => 1.0);
}

public sealed class BankDepositRevenue : BankGoal
{
    protected override Observable<double> Bind() => Context.Events.Bank.OnClaimDeposit.Select(deposit => deposit.Money);
}
