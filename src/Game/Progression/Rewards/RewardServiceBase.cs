/*
 * Turns table rows, type names or finished rewards into granted ones. CreateReward has the factory
 * make an object by name, then Initialize reads the value; Apply finally runs it inside the given
 * scope, or a null scope for the Grant methods. A single reward is applied before the call
 * returns, while a list goes to Deliveries as steps that run in turn, and the caller doesn't wait
 * for them. Missing input and values that can't be read are logged and skipped instead of thrown.
 */
namespace Tovlin.Progression.Rewards;

/// <summary>
/// Creates rewards from the tables and grants them. The rewards of a list come one after another, so that the player sees each of them.
/// Methods with a scope assign the income to that part of the report about the job.
/// </summary>
public abstract class RewardServiceBase(Context context, GameApi api, RewardFactory rewardFactory) : IRewardServiceBase
{
    private const int FirstPauseMs = 400;

    /// <summary>By how much each pause between two rewards of a list is longer than the one before.</summary>
    private const int REWARD_INTERVAL = 300;

    private readonly Context _context = context;
    private readonly GameApi _api = api;
    private readonly RewardFactory _rewardFactory = rewardFactory;

    public void Grant(IReward? reward) => GrantOne(reward, null, "Grant(IReward)");

    public void Grant(IEnumerable<IReward?>? rewards) => GrantList(rewards, null, "Grant(IEnumerable<IReward>)");

    /// <param name="prototype">The reward to grant.</param>
    /// <param name="moneyOperationContext">Not used. Each reward sets the purpose of its money itself.</param>
    public void Grant(SimpleRewardPrototype? prototype, MoneyOperationContext? moneyOperationContext)
    {
        _ = moneyOperationContext;
        // A null prototype needs no check here: CreateReward logs it and returns null, which
        // GrantCreated passes over.
        GrantCreated(CreateReward(prototype), null);
    }

    public void Grant(IEnumerable<SimpleRewardPrototype?>? prototypes) =>
        GrantList(prototypes, null, "Grant(IEnumerable<SimpleRewardPrototype>)");

    public void Grant(string type, object? rewardValue) => GrantCreated(CreateReward(type, rewardValue), null);

    public void Grant(Type? type, object? rewardValue) => GrantNamed(type, rewardValue, null, "Grant(Type, object)");

    public void GrantScoped(IReward? reward, JobIncomeRewardScope scope) => GrantOne(reward, scope, "GrantScoped(IReward)");

    public void GrantScoped(IEnumerable<IReward?>? rewards, JobIncomeRewardScope scope) =>
        GrantList(rewards, scope, "GrantScoped(IEnumerable<IReward>)");

    public void GrantScoped(SimpleRewardPrototype? prototype, JobIncomeRewardScope scope) => GrantCreated(CreateReward(prototype), scope);

    public void GrantScoped(IEnumerable<SimpleRewardPrototype?>? prototypes, JobIncomeRewardScope scope) =>
        GrantList(prototypes, scope, "GrantScoped(IEnumerable<SimpleRewardPrototype>)");

    public void GrantScoped(Type? type, object? rewardValue, JobIncomeRewardScope scope) =>
        GrantNamed(type, rewardValue, scope, "GrantScoped(Type, object)");

    public IReward? CreateReward(SimpleRewardPrototype? prototype)
    {
        if (prototype is null)
        {
            Error("Reward prototype is null.");
            return null;
        }

        if (string.IsNullOrWhiteSpace(prototype.Type))
        {
            Error($"Reward prototype has empty type. Prototype ID: '{prototype.ID}'.");
            return null;
        }

        return CreateReward(prototype.Type, prototype.Value);
    }

    /// <summary>The rewards in their order, without those that can't be created.</summary>
    public List<IReward> CreateReward(IEnumerable<SimpleRewardPrototype?>? prototype)
    {
        // Entries that are null or fail are logged and dropped, so the result can be shorter than
        // the input and its indexes needn't match: three rows with a bad second one give two
        // rewards.
        if (prototype is not null)
            return [.. prototype.Select(CreateReward).OfType<IReward>()];
        Error("Prototypes collection is null in CreateReward(IEnumerable<SimpleRewardPrototype>).");
        return [];
    }

    /// <summary>
    /// Only the short class name reaches the factory, without the namespace. The type must not be
    /// null; GrantNamed checks that before it calls.
    /// </summary>
    public IReward? CreateReward(Type type, object? rewardValue) => CreateReward(type.Name, rewardValue);

    /// <summary>Null if there is no reward of this type, or if it can't read the value.</summary>
    public IReward? CreateReward(string? type, object? rewardValue)
    {
        if (string.IsNullOrWhiteSpace(type))
        {
            Error("Reward type is null or empty.");
            return null;
        }

        // Spaces around a name in a table don't matter: " IapReward " finds the same class as
        // "IapReward".
        var name = type.Trim();
        if (_rewardFactory.Create(name) is not { } reward)
        {
            Error($"Can't create reward '{name}'.");
            return null;
        }

        // A reward whose Initialize threw may be only half filled, so it is not handed out.
        return Initialized(reward, name, rewardValue) ? reward : null;
    }

    /// <summary>
    /// Null if nothing is chosen, or if the chosen entry can't be created.
    /// </summary>
    public IReward? CreateRandomReward(IReadOnlyList<WeightedRewardPrototype> rewards) =>
        rewards.RandomElementByWeight(reward => reward.Weight) is { } chosen ? CreateReward(chosen.Type, chosen.Value) : null;

    private static void Error(string text) => Log.Error($"[RewardServiceBase] {text}");

    /// <summary>
    /// Catches every exception, so that one bad value costs only its own reward and the rest of a
    /// list still gets its turn.
    /// </summary>
    private bool Initialized(IReward reward, string name, object? rewardValue)
    {
        try
        {
            reward.Initialize(_context, _api, rewardValue);
            return true;
        }
        catch (Exception e)
        {
            Error($"Failed to initialize reward '{name}'.");
            Log.Exception(e, $"reading the value of a reward: {rewardValue}");
            return false;
        }
    }

    /// <summary>
    /// The scope holds only until Apply returns, and is also disposed if Apply throws.
    /// </summary>
    private static void Apply(IReward reward, JobIncomeRewardScope? scope)
    {
        using (JobIncomeRewardScopeContext.Push(scope))
            reward.Apply();
    }

    /// <summary>
    /// Passes over null silently, because whoever produced the null has already logged why.
    /// </summary>
    private static void GrantCreated(IReward? reward, JobIncomeRewardScope? scope)
    {
        if (reward is not null)
            Apply(reward, scope);
    }

    private static void GrantOne(IReward? reward, JobIncomeRewardScope? scope, string operation)
    {
        if (reward is null)
            Error($"Skip null reward in {operation}.");
        GrantCreated(reward, scope);
    }

    private void GrantNamed(Type? type, object? rewardValue, JobIncomeRewardScope? scope, string operation)
    {
        if (type is null)
            Error($"Type is null in {operation}.");
        else
            GrantCreated(CreateReward(type, rewardValue), scope);
    }

    /// <summary>
    /// Copies the list at once, so changes that the caller makes to it later don't affect rewards
    /// still waiting for their turn.
    /// </summary>
    private void GrantList(IEnumerable<IReward?>? rewards, JobIncomeRewardScope? scope, string operation)
    {
        if (rewards is null)
            Error($"Rewards collection is null in {operation}.");
        else
            GrantInTurn([.. rewards], Given, scope).Forget("granting rewards");

        // These rewards exist already, so their turn only has to report a null.
        IReward? Given(IReward? reward)
        {
            if (reward is null)
                Error($"Skip null reward in {operation}.");
            return reward;
        }
    }

    /// <summary>
    /// The rows are copied now, but each reward is created only on its turn. Its Read therefore
    /// sees the game as the earlier rewards of the list have left it.
    /// </summary>
    private void GrantList(IEnumerable<SimpleRewardPrototype?>? prototypes, JobIncomeRewardScope? scope, string operation)
    {
        if (prototypes is null)
            Error($"Prototypes collection is null in {operation}.");
        else
            GrantInTurn([.. prototypes], CreateReward, scope).Forget("granting rewards");
    }

    /// <summary>
    /// Wraps each entry in a function that creates and grants it when called, so nothing is granted
    /// while the steps are being built.
    /// </summary>
    private Task GrantInTurn<T>(IReadOnlyList<T> entries, Func<T, IReward?> toReward, JobIncomeRewardScope? scope)
    {
        return _api.Deliveries.InTurn(entries.Select(entry => (Func<bool>)(() => GrantNext(entry))), FirstPauseMs, REWARD_INTERVAL);

        bool GrantNext(T entry)
        {
            var reward = toReward(entry);
            GrantCreated(reward, scope);
            // True if there was a reward to grant, false for an entry that was skipped.
            return reward is not null;
        }
    }
}
