namespace Tovlin.Analytics;

[Pending("statistics")]
public sealed class AnalyticService(Context context, HealthJoyStoreService healthJoyStoreService) : PendingService(context, healthJoyStoreService)
{
    public void OnWorkChange(float months, WorkCategory category) => _ = (months, category);

    public void LogIncome(MoneyOperationContext context, float amount) => _ = (context, amount);

    public void LogSpend(MoneyOperationContext context, float amount) => _ = (context, amount);

    public void OnBankInvest(string depositId) => _ = depositId;

    public void OnBankClaim(string depositId) => _ = depositId;

    public void OnWelcomeBackClaim(string buttonType) => _ = buttonType;

    public void OnBankCashbackClaimed(double amount) => _ = amount;
}
