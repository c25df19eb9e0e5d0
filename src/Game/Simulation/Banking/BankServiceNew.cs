namespace Tovlin.Simulation.Banking;

[Pending("the bank")]
public sealed class BankServiceNew(Context context, GameApi api) : PendingService(context, api)
{
    public bool UpdateDepositeStates() => false;

    public bool HasDoneDeposites() => false;

    public void AccumulateNoneEventsCashback(MoneyOperationContext context, double money) => _ = (context, money);

    public void AccumulateCashback(double money) => _ = money;

    public bool CashbackReady() => false;

    public void ClaimCashback() { }

    public void OnSessionStart() { }
}
