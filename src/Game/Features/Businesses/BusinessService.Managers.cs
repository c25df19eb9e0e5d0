using ManagerState = Tovlin.Features.Businesses.BusinessContainer.EGlobalManagerState;

namespace Tovlin.Features.Businesses;

/// <content>Who collects for the player, and what businesses bring with and without them.</content>
public sealed partial class BusinessService
{
    private const string IapManagerId = "business_manager_03";
    private const float UsualIapEfficiency = 2;

    /// <summary>With more stars than these a business counts as one that can run by itself.</summary>
    private const int StarsOfHandwork = 2;

    private BusinessManagerPrototype? _standardManager;

    private static long Now => GameClock.Now.GetUnixTime();

    /// <summary>The one whom a business hires with its stars.</summary>
    public BusinessManagerPrototype GetStandartManager() => _standardManager ?? FindManager(BusinessManagerType.Default)!;

    public BusinessManagerPrototype GetTimedRewardManager() => FindManager(BusinessManagerType.Timed) ?? _static.Managers[0];

    /// <summary>The one whom the store sells.</summary>
    public BusinessManagerPrototype? GetIapManager() => FindManager(IapManagerId);

    public BusinessManagerPrototype? GetActiveGlobalManager() =>
        _dynamic.HasGlobalManager ? FindManager(_dynamic.ActiveGlobalManagerId) : null;

    public bool IsManagerPurchased(string managerId) => _dynamic.PurchasedManagers.Contains(managerId);

    /// <summary>Somebody collects its income.</summary>
    public bool IsManaged(BusinessEntity business) => business.HaveManager || _dynamic.HasGlobalManager;

    /// <summary>A manager of all takes the place of its own, also when he is worse.</summary>
    public float ManagerEfficiency(BusinessEntity business) =>
        _dynamic.HasGlobalManager ? GetActiveGlobalManager()?.Efficiency ?? 1 : OwnEfficiency(business);

    /// <summary>What one collection pays.</summary>
    /// <param name="business">Under the manager that it has now.</param>
    /// <param name="stars">If it had so many; below 0 for those that it has.</param>
    public float GetIncome(BusinessEntity business, int stars = -1) =>
        ManagerEfficiency(business) * RawIncome(business, stars < 0 ? business.Stars : stars);

    /// <summary>What it brings a month when it is always collected on time.</summary>
    /// <param name="business">Under the manager that it has now.</param>
    /// <param name="stars">If it had so many; below 0 for those that it has.</param>
    public float TotalIncome(BusinessEntity business, int stars = -1) =>
        GetIncome(business, stars) / business.Prototype.CycleDays * DaysOfIncome;

    /// <summary>The same for all businesses together.</summary>
    public float TotalIncome() => _dynamic.ActiveBusinesses.Sum(business => TotalIncome(business));

    /// <summary>The businesses whose income comes without collecting, and what each brings a month.</summary>
    public IEnumerable<(BusinessEntity Entity, float Income)> GetAutomatedIncomeBreakdown() =>
        _dynamic.ActiveBusinesses.Where(IsManaged).Select(business => (business, GetIncome(business)));

    /// <summary>How well the manager of all has worked while the game was closed; 0 when nobody has. Pays nothing.</summary>
    public double GetOfflineIncome(DateTime start, DateTime end, double seconds)
    {
        _ = (start, end, seconds);
        return GetActiveGlobalManager() is { Offline: true } manager ? manager.Efficiency : 0;
    }

    public void UpdateIncome()
    {
        var all = _dynamic.ActiveBusinesses;
        _dynamic.Income = all.Sum(business => GetIncome(business));
        _dynamic.AutoIncome = GetAutomatedIncomeBreakdown().Sum(share => share.Income);
        _dynamic.RawIncome = all.Sum(business => RawIncome(business, business.Stars));
        _dynamic.AutomatedIncome = all
            .Where(business => business.HaveManager || business.Stars > StarsOfHandwork)
            .Sum(business => OwnEfficiency(business) * RawIncome(business, business.Stars));
        _dynamic.GoddessIncome = _dynamic.RawIncome * (FindManager(BusinessManagerType.Iap)?.Efficiency ?? UsualIapEfficiency);
        _events.OnIncomeUpdated.OnNext(_dynamic.Income);
    }

    /// <summary>He collects for the first time on the first of the next month.</summary>
    public void AddManager(BusinessEntity business)
    {
        if (business.HaveManager)
            return;
        business.HaveManager = true;
        business.DaysLeft = PlayerUtils.DaysToNextMonth(_context.DynamicData.Cycle.CurrentDate);
        UpdateIncome();
        _events.OnHireManager.OnNext(business);
    }

    /// <summary>The time is added to what is left. Who has a manager for good needs none for a while.</summary>
    public void AddTimedGlobalManager(int seconds, string managerId)
    {
        if (_dynamic.GlobalManagerState != ManagerState.Endless)
        {
            SetGlobalManager(ManagerState.Timed, managerId, Math.Max(_dynamic.GlobalManagerTimeEnd, Now) + seconds);
            _events.OnHireGlobalManager.OnNext(default);
        }

        UpdateIncome();
    }

    public void SetEndlessGlobalManager(string managerId)
    {
        SetGlobalManager(ManagerState.Endless, managerId, 0);
        _dynamic.PurchasedManagers.Add(managerId);
        UpdateIncome();
        _events.OnHireGlobalManager.OnNext(default);
    }

    private static float RawIncome(BusinessEntity business, int stars) =>
        business.Prototype.StarsIncomeCoef.ByIndexOrDefault(stars) * business.Prototype.Income;

    private float OwnEfficiency(BusinessEntity business) => business.HaveManager ? GetStandartManager().Efficiency : 1;

    private BusinessManagerPrototype? FindManager(BusinessManagerType type) => _static.Managers.Find(manager => manager.Type == type);

    private BusinessManagerPrototype? FindManager(string id) => _static.Managers.Find(manager => manager.ID == id);

    private void SetGlobalManager(ManagerState state, string id, long timeEnd) =>
        (_dynamic.GlobalManagerState, _dynamic.ActiveGlobalManagerId, _dynamic.GlobalManagerTimeEnd) = (state, id, timeEnd);

    private void ClearGlobalManager() => SetGlobalManager(ManagerState.None, "", 0);

    private void CheckTimedManager()
    {
        if (_dynamic.GlobalManagerState != ManagerState.Timed || _dynamic.GlobalManagerTimeEnd >= Now)
            return;
        ClearGlobalManager();
        UpdateIncome();
        _events.OnHireGlobalManager.OnNext(default);
    }
}
