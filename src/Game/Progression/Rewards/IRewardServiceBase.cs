namespace Tovlin.Progression.Rewards;

/// <summary>
/// Creates and grants rewards. A reward that can't be created is logged and skipped. The rewards of a list are granted one after another.
/// </summary>
public interface IRewardServiceBase : IService
{
    void Grant(IReward? reward);

    void Grant(IEnumerable<IReward?>? rewards);

    void Grant(SimpleRewardPrototype? prototype, MoneyOperationContext? moneyOperationContext);

    void Grant(IEnumerable<SimpleRewardPrototype?>? prototypes);

    void Grant(string type, object? rewardValue);

    void Grant(Type? type, object? rewardValue);

    void GrantScoped(IReward? reward, JobIncomeRewardScope scope);

    void GrantScoped(IEnumerable<IReward?>? rewards, JobIncomeRewardScope scope);

    void GrantScoped(SimpleRewardPrototype? prototype, JobIncomeRewardScope scope);

    void GrantScoped(IEnumerable<SimpleRewardPrototype?>? prototypes, JobIncomeRewardScope scope);

    void GrantScoped(Type? type, object? rewardValue, JobIncomeRewardScope scope);

    IReward? CreateReward(SimpleRewardPrototype? prototype);

    List<IReward> CreateReward(IEnumerable<SimpleRewardPrototype?>? prototype);

    IReward? CreateReward(Type type, object? rewardValue);

    IReward? CreateReward(string? type, object? rewardValue);

    IReward? CreateRandomReward(IReadOnlyList<WeightedRewardPrototype> rewards);
}
