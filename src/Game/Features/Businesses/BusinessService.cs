namespace Tovlin.Features.Businesses;

[Pending("businesses")]
public sealed class BusinessService(Context context, GameApi api) : PendingService(context, api)
{
    /// <summary>The businesses whose income comes without collecting, and what each brings a month.</summary>
    public IEnumerable<(BusinessEntity Entity, float Income)> GetAutomatedIncomeBreakdown() => [];

    /// <summary>Books what businesses earned between two moments of the player's clock.</summary>
    public double GetOfflineIncome(DateTime start, DateTime end, double seconds) => 0 * (end - start).TotalSeconds * seconds;

    public BusinessManagerPrototype GetTimedRewardManager() => new();

    public BusinessManagerPrototype GetIapManager() => new();

    public void AddTimedGlobalManager(int seconds, string managerId) => _ = (seconds, managerId);

    public void SetEndlessGlobalManager(string managerId) => _ = managerId;
}
