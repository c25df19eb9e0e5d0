using R3;

namespace Tovlin.Features.Businesses;

/// <summary>
/// The rules of businesses. Opening one costs time and no money. Its income is ready every few days; collecting it earns stars, and stars
/// bring more income, the next business and a manager.
/// </summary>
public sealed partial class BusinessService : IService
{
    /// <summary><see cref="CollectReward"/> pays one full income for this many days.</summary>
    public const int DaysOfIncome = 30;

    private const int FirstCategory = 1;

    private const int LastLoadStep = 5;

    private readonly BusinessContainer.Static _static;
    private readonly BusinessContainer.Dynamic _dynamic;
    private readonly BusinessContainer.Events _events;
    private readonly Context _context;
    private readonly GameApi _api;

    public BusinessService(Context context, GameApi api)
    {
        _static = context.StaticData.Business;
        _dynamic = context.DynamicData.Business;
        _events = context.Events.Business;
        _context = context;
        _api = api;

        var events = context.Events;
        events.SaveLoad.AfterDataLoaded += OnLoad;
        events.SaveLoad.LoadAfterDeath += OnAfterDeath;
        events.SaveLoad.BeforeDataSave += OnSave;
        events.Lifecycle.OnSecondTick.Subscribe(_ => OnSecond());
        events.Cycle.DayObservable.Subscribe(_ => OnDay());
        events.Garage.OnGarageBuy.Subscribe(car => NewReadyToOpenBusiness(car.WorkCategory + 1));
        events.Loading.OnLoadStep.Where(step => step == LastLoadStep)
            .Subscribe(_ => _standardManager = FindManager(BusinessManagerType.Default));
    }

    private GeneralSettingContainer.Static Settings => _context.StaticData.GeneralSettings;

    private AnalyticService Analytic => _context.Services.Analytic;

    public bool IsBought(string id) => _dynamic.ActiveBusinesses.Exists(business => business.Id == id);

    public bool IsRewardReady(BusinessEntity business) => business.IsReady;

    public bool IsReadyToGetStar(BusinessEntity business) => !MaxUpgrades(business) && EnoughCollects(business);

    public bool MaxUpgrades(BusinessEntity business) => business.Stars >= Settings.BusinessMaxStars;

    public bool EnoughCollects(BusinessEntity business) => business.CollectedTimes >= CollectsToStar(business);

    /// <summary>How often the income must be collected for the next star.</summary>
    public int CollectsToStar(BusinessEntity business) => business.Prototype.Stars.ByIndexOrDefault(business.Stars);

    public bool HaveAnyToCollect() => _dynamic.ActiveBusinesses.Exists(NeedsCollecting);

    public bool HaveAnyToCollect(int category) =>
        _dynamic.ActiveBusinesses.Exists(business => business.Prototype.Category == category && NeedsCollecting(business));

    /// <summary>Pays the income for this many days and restarts the cycle. Returns the amount.</summary>
    public double CollectReward(BusinessEntity business, int days, bool silent)
    {
        var amount = GetIncome(business) * days / DaysOfIncome;
        business.CollectedTimes++;
        _api.Reward.CollectBusinessReward(amount, silent, business.Id);
        business.DaysLeft = business.CycleDays;
        _events.OnRewardCollected.OnNext(business);
        Analytic.LogBusinessIncome(business.Prototype.Level, business.Prototype.Category, amount);
        return amount;
    }

    /// <summary>Gives the business a star if it has earned one. Returns whether it did.</summary>
    /// <param name="business">The business that gets the star.</param>
    /// <param name="free">Whether the star is given however seldom the income was collected.</param>
    public bool GetStar(BusinessEntity business, bool free)
    {
        if (MaxUpgrades(business) || !(free || EnoughCollects(business)))
            return false;
        business.Stars++;
        business.CollectedTimes = 0;
        UpdateIncome();

        _api.PlayHaptic(HapticType.Medium);
        _api.Audio.PlayShortCelebrationUpgradeSound();
        Analytic.OnBusinessUpgrade(business.Id, business.Stars);

        if (business.Stars == Settings.BusinessStarsToManagerAutomate)
            AddManager(business);
        if (business.Stars == Settings.BusinessStarsToOpenNext)
            SetBusinessReadyToOpen(business.Prototype.Category);
        _events.OnStar.OnNext(business.Prototype);
        _events.OnChange.OnNext(business.Prototype);
        return true;
    }

    private bool NeedsCollecting(BusinessEntity business) => business.IsReady && !IsManaged(business);

    private void OnSecond()
    {
        if (!_context.DynamicData.GameApi.IsGameCycleActive)
            return;
        foreach (var info in _dynamic.LastBusinessInfos)
            CheckOpening(info);
        CheckTimedManager();
    }

    private void OnDay()
    {
        foreach (var business in _dynamic.ActiveBusinesses)
            PassDay(business);
        _events.OnProgress.OnNext(default);
    }

    private void PassDay(BusinessEntity business)
    {
        if (business.DaysLeft > 0 && --business.DaysLeft > 0)
            return;
        if (IsManaged(business))
        {
            _events.OnAutoRewardCollected.OnNext((business, CollectReward(business, DaysOfIncome, silent: true)));
            return;
        }

        var isNews = business.DaysLeft == 0;
        business.DaysLeft = BusinessEntity.Announced;
        if (isNews)
            _events.OnRewardReady.OnNext(business);
    }

    private void OnSave(PersistentData data) => data.Business = new()
    {
        ActiveBusinesses = _dynamic.ActiveBusinesses,
        LastBusinessLevels = _dynamic.LastBusinessInfos,
        GlobalManagerState = _dynamic.GlobalManagerState,
        GlobalManagerTimeEnd = _dynamic.GlobalManagerTimeEnd,
        ActiveGlobalManagerId = _dynamic.ActiveGlobalManagerId,
        PurchasedManagers = _dynamic.PurchasedManagers,
    };

    private void OnLoad(PersistentData data)
    {
        var saved = data.Business;
        _dynamic.LastBusinessInfos = saved.LastBusinessLevels ?? [];
        if (saved.LastBusinessLevels is null)
            NewReadyToOpenBusiness(FirstCategory);
        SetGlobalManager(saved.GlobalManagerState, saved.ActiveGlobalManagerId ?? "", saved.GlobalManagerTimeEnd);
        _dynamic.PurchasedManagers = saved.PurchasedManagers;
        _dynamic.ActiveBusinesses = saved.ActiveBusinesses.FindAll(Restore);
        UpdateIncome();
    }

    /// <summary>
    /// Finds the business's row in the table, and makes its income ready on the next day. Returns false if the table has no such row.
    /// </summary>
    private bool Restore(BusinessEntity business)
    {
        if (_static.Prototypes.Get(business.Id) is not { } prototype)
            return false;
        (business.Prototype, business.DaysLeft) = (prototype, 1);
        return true;
    }

    /// <summary>Removes all businesses for the next life. Only a permanent manager stays, because the player paid for him.</summary>
    private void OnAfterDeath(PersistentData data)
    {
        _dynamic.ActiveBusinesses = [];
        _dynamic.LastBusinessInfos = [];
        NewReadyToOpenBusiness(FirstCategory);
        if (_dynamic.GlobalManagerState != BusinessContainer.EGlobalManagerState.Endless)
            ClearGlobalManager();
        UpdateIncome();
    }
}
