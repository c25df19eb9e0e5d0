namespace Tovlin.Simulation.Money;

[Pending("money")]
public sealed class CurrencyService(Context context) : PendingService(context);
