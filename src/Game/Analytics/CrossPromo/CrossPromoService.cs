/*
 * Moves recommendations and their rewards through their states. OnLoad builds them from the
 * settings and the saved progress, and OnSave writes the progress back. CrossPromoApi calls the
 * two update methods regularly: a supplier goes from None to Available when its conditions are
 * met, and to Completed when it is accepted or replaced by another entry for the same game. Once
 * it is accepted, its rewards are checked. A receiver goes from Pending through RewardAvailable to
 * RewardReceived. CrossPromoApi applies the rewards and then reports them here as taken.
 */
namespace Tovlin.Analytics.CrossPromo;

/// <summary>
/// The rules of recommendations: which game is recommended and when, and the rewards for going there or coming from there.
/// </summary>
public sealed class CrossPromoService : IService
{
    private readonly Context _context;
    private readonly GameApi _api;
    private readonly CrossPromoConditionFabric _conditionFabric;
    private readonly CrossPromoRewardFabric _rewardFabric;
    private readonly LifeCycleService _lifeCycle;
    private readonly CrossPromoStaticData _static;
    private readonly CrossPromoDynamicData _dynamic;
    private readonly CrossPromoEventsData _events;
    /// <summary>
    /// Keeps UpdateReceiver from building the receiver again on each call. It is also set when a
    /// saved link is loaded, so the saved link wins over a new one.
    /// </summary>
    private bool _isReceiverInitialized;

    public CrossPromoService(Context context, GameApi api, CrossPromoConditionFabric conditionFabric, CrossPromoRewardFabric rewardFabric)
    {
        (_context, _api, _conditionFabric, _rewardFabric) = (context, api, conditionFabric, rewardFabric);
        _lifeCycle = api.Services.LifeCycleService;
        _dynamic = context.DynamicData.CrossPromo;
        _events = context.Events.CrossPromo;
        CrossPromoDeeplinkManager.Initialize();
        var settings = context.StaticData.GeneralSettings;
        _static = new() { Supplier = settings.CrossPromoSupplier, Receiver = settings.CrossPromoReceiver };
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.BeforeDataSave += OnSave;
    }

    private List<CrossPromoSupplierData> Suppliers => _dynamic.Supplier.Suppliers;

    public void UpdateReceiver()
    {
        // A link can arrive at any time after the start, so the id is looked for on each call
        // until a receiver has been prepared.
        if (!_isReceiverInitialized && CrossPromoDeeplinkManager.DeepLinkId is { Length: > 0 } id)
        {
            InitializeReceiverDynamic(id, ReceiverStatus.Pending, analyticSent: false);
            _events.ReceiverAvailable.OnNext(_dynamic.Receiver);
        }

        // The empty receiver of other players has the status None, so it never gets past this
        // check.
        if (_dynamic.Receiver is { Status: ReceiverStatus.Pending } receiver && AreAllMet(receiver.Conditions))
            receiver.Status = ReceiverStatus.RewardAvailable;
    }

    public void UpdateSupplier()
    {
        // At most one supplier becomes available per call. The lowest Priority comes first, and
        // equal ones keep the order of the settings, because OrderBy is stable: with priorities 2,
        // 1 and 1 and all conditions met, the second entry is chosen.
        var next = Suppliers.Where(supplier => supplier.Status == SupplierStatus.None)
            .OrderBy(supplier => supplier.Prototype.Priority)
            .FirstOrDefault(supplier => AreAllMet(supplier.Conditions));
        if (next is not null)
            MakeAvailable(next);

        // Nothing is searched while a reward is still waiting. Otherwise each accepted supplier
        // offers its first due reward, and the one from the last supplier in the list is taken. If
        // A and B both have one due, B's comes first and A's can follow after B's is taken.
        _dynamic.Supplier.CurrentReward ??= Suppliers.Where(supplier => supplier.NeedReward)
            .Select(supplier => supplier.Rewards.Find(reward => !reward.Taken && reward.Condition.CheckCondition()))
            .LastOrDefault(reward => reward is not null);
    }

    /// <summary>
    /// Marks the recommendation as accepted and opens the game's page. This game isn't recommended again, and the rewards for it can be
    /// earned from now on.
    /// </summary>
    public void ActivateCrossPromo(CrossPromoSupplierData? supplier)
    {
        if (supplier is null)
            return;
        // Several entries can recommend the same game. Those still at None are completed too, so
        // UpdateSupplier passes over them.
        foreach (var same in OfSameGame(supplier))
            same.Status = SupplierStatus.Completed;
        (supplier.ActivateDateTime, supplier.NeedReward, supplier.IsClicked) = (_lifeCycle.GameDateTime, true, true);
        // Subscribers see the finished state. NeedReward makes UpdateSupplier check the rewards,
        // and IsClicked makes CrossPromoApi report the click on its next update.
        _events.SupplierChange.OnNext(supplier);
        World.Current.Links.Open(supplier.Prototype.SupplierUrl);
    }

    public void SupplierRewardTaken(SupplierDynamicReward reward)
    {
        _dynamic.Supplier.CurrentReward = null;
        reward.Taken = true;
        // Taken must be set before this check, or the last reward would not end the search. With
        // two of three rewards taken, NeedReward stays true.
        if (Suppliers.Find(s => s.Prototype.Id == reward.SupplierId) is { } supplier && supplier.Rewards.TrueForAll(r => r.Taken))
            supplier.NeedReward = false;
    }

    public void ReceiverRewardTaken()
    {
        _dynamic.Receiver.Status = ReceiverStatus.RewardReceived;
        _events.ReceiverRewardTaken.OnNext(_dynamic.Receiver);
    }

    /// <summary>
    /// Prepares the reward for a player who came from another game. Not repeated until the next start, even if the id is unknown.
    /// </summary>
    public void InitializeReceiverDynamic(string id, ReceiverStatus status, bool analyticSent)
    {
        _isReceiverInitialized = true;
        if (_static.Receiver.Find(receiver => receiver.Id == id) is not { } prototype)
            return;
        // An invalid reward is left out, but an invalid condition stays as one that is never met.
        // If it were left out too, the reward could be given too early.
        _dynamic.Receiver = new()
        {
            Prototype = prototype,
            Conditions = [.. prototype.Conditions.Select(condition => CreateCondition(condition, null))],
            Rewards = [.. prototype.Rewards.Select(CreateReward).OfType<IReward>()],
            Status = status,
            DeepLinkId = id,
            AnalyticSent = analyticSent,
        };
    }

    /// <summary>
    /// The settings decide which suppliers exist, and the save only adds progress. A supplier
    /// without a saved entry starts afresh, and a saved entry that is no longer in the settings is
    /// dropped.
    /// </summary>
    public void InitializeSupplierDynamic(Dictionary<string, CrossPromoSupplierData> save, List<string> supplierTakenRewardId) =>
        _dynamic.Supplier.Suppliers =
            [.. _static.Supplier.Select(row => CreateSupplier(row, save.GetValueOrDefault(row.Id) ?? new(), supplierTakenRewardId))];

    public void OnLoad(PersistentData profile)
    {
        var saved = profile.CrossPromo;
        // Without a saved link the receiver is left alone, and UpdateReceiver can still prepare it
        // from a new one.
        if (!string.IsNullOrEmpty(saved.ReceiverDeepLink))
            InitializeReceiverDynamic(saved.ReceiverDeepLink, saved.ReceiverStatus, saved.ReceiverAnalyticSent);
        InitializeSupplierDynamic(saved.Suppliers, saved.SupplierTakenRewardId);
    }

    /// <summary>
    /// ToDictionary throws on duplicate keys, so only the first supplier with a given id is saved.
    /// CurrentReward is not saved; as it isn't marked as taken, UpdateSupplier can find it again
    /// after loading.
    /// </summary>
    public void OnSave(PersistentData profile) => profile.CrossPromo = new()
    {
        ReceiverStatus = _dynamic.Receiver.Status,
        ReceiverDeepLink = _dynamic.Receiver.DeepLinkId,
        ReceiverAnalyticSent = _dynamic.Receiver.AnalyticSent,
        Suppliers = Suppliers.DistinctBy(supplier => supplier.Prototype.Id).ToDictionary(supplier => supplier.Prototype.Id),
        SupplierTakenRewardId =
            [.. Suppliers.SelectMany(supplier => supplier.Rewards).Where(reward => reward.Taken).Select(reward => reward.Id)],
    };

    /// <summary>
    /// True for an empty list, so an entry without conditions is due at once.
    /// </summary>
    private static bool AreAllMet(List<ICondition> conditions) => conditions.TrueForAll(condition => condition.CheckCondition());

    /// <summary>
    /// Initialises an object from the settings. Returns null after an error, because the settings can come from the server and an invalid
    /// entry must not stop a life from loading.
    /// </summary>
    private static T? Initialise<T>(T? created, Action<T> prepare)
        where T : class
    {
        try
        {
            if (created is not null)
                prepare(created);
            return created;
        }
        catch (Exception e)
        {
            // The object can't be null here, because prepare is only called with an existing one.
            Log.Exception(e, $"reading a {created!.GetType().Name} of a recommended game");
            return null;
        }
    }

    private IEnumerable<CrossPromoSupplierData> OfSameGame(CrossPromoSupplierData supplier) =>
        Suppliers.Where(other => other.Prototype.GameName == supplier.Prototype.GameName);

    private void MakeAvailable(CrossPromoSupplierData supplier)
    {
        // Closes an older recommendation of the same game, so that only the new one is available.
        // The new one still has the status None here and is not affected.
        foreach (var earlier in OfSameGame(supplier).Where(other => other.Status == SupplierStatus.Available))
            earlier.Status = SupplierStatus.Completed;
        supplier.Status = SupplierStatus.Available;
        _events.SupplierChange.OnNext(supplier);
    }

    private CrossPromoSupplierData CreateSupplier(
        CrossPromoSupplierPrototype prototype, CrossPromoSupplierData saved, List<string> taken) => new()
        {
            Prototype = prototype,
            Conditions = [.. prototype.Conditions.Select(condition => CreateCondition(condition, prototype.Id))],
            Rewards = [.. CreateRewards(prototype, taken)],
            Status = saved.Status,
            ActivateDateTime = saved.ActivateDateTime,
            NeedReward = saved.NeedReward,
            IsClicked = saved.IsClicked,
            IsShowed = saved.IsShowed,
        };

    /// <summary>
    /// The list of taken rewards has no supplier ids, so reward ids must be unique across all
    /// suppliers. If two suppliers both had a reward "r1", taking one would mark both as taken
    /// after loading.
    /// </summary>
    private IEnumerable<SupplierDynamicReward> CreateRewards(CrossPromoSupplierPrototype supplier, List<string> taken) =>
        from row in supplier.Rewards
        let reward = CreateReward(row.Reward)
        where reward is not null
        select new SupplierDynamicReward
        {
            SupplierId = supplier.Id,
            Id = row.Id,
            Reward = reward,
            Condition = CreateCondition(row.Condition, supplier.Id),
            Taken = taken.Contains(row.Id),
        };

    /// <summary>
    /// The fallback is used both when the factory returns null and when Init throws. The value of
    /// the row is read inside the action, so an error caused by a null row is caught there too.
    /// </summary>
    private ICondition CreateCondition(ConditionPrototypeBase? row, string? supplierId) => Initialise(
        _conditionFabric.Create(row?.Type ?? ""),
        condition => condition.Init(_context, new TimeFromActivateCondition.ConditionData(supplierId, row!.Value)))
        ?? new UnreadableCondition();

    /// <summary>
    /// Null means that the reward couldn't be created or initialised; both callers filter such
    /// entries out.
    /// </summary>
    private IReward? CreateReward(SimpleRewardPrototype? row) =>
        Initialise(_rewardFabric.Create(row?.Type ?? ""), reward => reward.Initialize(_context, _api, row!.Value));

    /// <summary>A condition that is never met, in place of an invalid one. It is a struct, because tables can only name classes.</summary>
    private readonly struct UnreadableCondition : ICondition
    {
        public void Init(Context context, object? value)
        {
        }

        public bool CheckCondition() => false;
    }
}
