namespace Tovlin.App.Hubs;

[Pending("the bank")]
public sealed class BankHub(RewardHub rewardHub) : PendingHub(rewardHub);
