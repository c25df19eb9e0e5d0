namespace Tovlin.Simulation.Banking;

[Pending("the bank")]
public sealed class BankServiceNew(Context context, GameApi api) : PendingService(context, api);
