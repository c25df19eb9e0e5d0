namespace Tovlin.Features.Businesses;

[Pending("businesses")]
public sealed class BusinessService(Context context, GameApi api) : PendingService(context, api)
{
    public BusinessManagerPrototype GetTimedRewardManager() => new();

    public BusinessManagerPrototype GetIapManager() => new();

    public void AddTimedGlobalManager(int seconds, string managerId) => _ = (seconds, managerId);

    public void SetEndlessGlobalManager(string managerId) => _ = managerId;
}
