namespace Tovlin.App.Hubs;

/// <content>Rewards that developers give themselves. Each is written as the name of its class and its value: "AutoTapReward:30".</content>
public sealed partial class RewardHub
{
    public string TestRewardStr = "EnvOfferReward:transport_prem_1";

    /// <summary>Grants the reward. A text without a colon grants nothing.</summary>
    public void TestGrant(string pair)
    {
        if (pair.Split(':', 2) is [var type, var value])
            Grant(new SimpleRewardPrototype { Type = type, Value = value }, new MoneyOperationContext(AccountingType.none));
    }

    /// <param name="pairs">Rewards, separated by semicolons.</param>
    public void TestGrantList(string pairs) => Array.ForEach(pairs.Split(';'), TestGrant);

    [DeveloperEntry]
    public void ApplyRewardCheat(string rewardsFromExel) => TestGrantList(rewardsFromExel.Trim());

    public void TestReward() => TestGrantList(TestRewardStr);

    public void TestSalaryX2() => TestGrant("SalaryX2Reward:30");

    public void TestAutoTap() => TestGrant("AutoTapReward:30");

    public void TestBusinessManager() => TestGrant("BusinessManagerReward:150");

    public void TestMoney() => ApplyMoneyReward(10, AccountingType.none);
}
