using ManagerState = Tovlin.Features.Businesses.BusinessContainer.EGlobalManagerState;

namespace Tovlin.Features.Businesses;

/// <content>Managers, who collect the income for the player, and the incomes with and without them.</content>
public sealed partial class BusinessService
{
    private const string IapManagerId = "business_manager_03";

    /// <summary>The factor of the manager that the store sells, if the tables have none.</summary>
    private const float UsualIapEfficiency = 2;

    /// <summary>
    /// A business with more stars than this counts towards <see cref="BusinessContainer.Dynamic.AutomatedIncome"/> even without a
    /// manager.
    /// </summary>
    private const int StarsWithoutManager = 2;

    private BusinessManagerPrototype? _standardManager;

    /// <summary>The factor of the manager that the store sells.</summary>
    private float GoddessEfficiency => FindManager(BusinessManagerType.Iap)?.Efficiency ?? UsualIapEfficiency;

    private static long Now => GameClock.Now.GetUnixTime();

    /// <summary>The manager that a business gets for its stars.</summary>
    public BusinessManagerPrototype GetStandartManager() => _standardManager ?? FindManager(BusinessManagerType.Default)!;

    /// <summary>The manager that the player gets for a while as a reward, who works for all businesses.</summary>
    public BusinessManagerPrototype GetTimedRewardManager() => FindManager(BusinessManagerType.Timed) ?? _static.Managers[0];

    /// <summary>The manager that the store sells, who works for all businesses.</summary>
    public BusinessManagerPrototype? GetIapManager() => FindManager(IapManagerId);

    /// <summary>The present manager of all businesses, if there is one.</summary>
    public BusinessManagerPrototype? GetActiveGlobalManager() =>
        _dynamic.HasGlobalManager ? FindManager(_dynamic.ActiveGlobalManagerId) : null;

    public bool IsManagerPurchased(string managerId) => _dynamic.PurchasedManagers.Contains(managerId);

    /// <summary>Whether a manager collects the income of the business.</summary>
    public bool IsManaged(BusinessEntity business) => business.HaveManager || _dynamic.HasGlobalManager;

    /// <summary>
    /// The present manager's factor for the income. A manager of all businesses replaces the business's own, even with a lower factor.
    /// </summary>
    public float ManagerEfficiency(BusinessEntity business) =>
        _dynamic.HasGlobalManager ? GetActiveGlobalManager()?.Efficiency ?? 1 : OwnEfficiency(business);

    /// <summary>What one collection pays under the present manager.</summary>
    /// <param name="business">The business.</param>
    /// <param name="stars">The number of stars to calculate with; if negative, the business's own.</param>
    public float GetIncome(BusinessEntity business, int stars = -1) =>
        ManagerEfficiency(business) * RawIncome(business, stars < 0 ? business.Stars : stars);

    /// <summary>What the business earns in a month under its present manager, if its income is always collected on time.</summary>
    /// <param name="business">The business.</param>
    /// <param name="stars">The number of stars to calculate with; if negative, the business's own.</param>
    public float TotalIncome(BusinessEntity business, int stars = -1) =>
        GetIncome(business, stars) / business.Prototype.CycleDays * DaysOfIncome;

    /// <summary>What all businesses earn in a month, if their incomes are always collected on time.</summary>
    public float TotalIncome() => _dynamic.ActiveBusinesses.Sum(business => TotalIncome(business));

    /// <summary>What all businesses would earn in a month under the manager that the store sells.</summary>
    public float TotalGoddessIncome() => GoddessEfficiency * DaysOfIncome
        * _dynamic.ActiveBusinesses.Sum(business => RawIncome(business, business.Stars) / business.Prototype.CycleDays);

    /// <summary>The businesses whose income a manager collects, and what one collection from each pays.</summary>
    public IEnumerable<(BusinessEntity Entity, float Income)> GetAutomatedIncomeBreakdown() =>
        _dynamic.ActiveBusinesses.Where(IsManaged).Select(business => (business, GetIncome(business)));

    /// <summary>Not an income: the factor of the manager of all businesses if he works while the game is closed, otherwise 0.</summary>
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
            .Where(business => business.HaveManager || business.Stars > StarsWithoutManager)
            .Sum(business => OwnEfficiency(business) * RawIncome(business, business.Stars));
        _dynamic.GoddessIncome = _dynamic.RawIncome * GoddessEfficiency;
        _events.OnIncomeUpdated.OnNext(_dynamic.Income);
    }

    /// <summary>
    /// Gives the business a manager of its own. If an income waits, he collects it on the next day, else first on day one of the next
    /// month.
    /// </summary>
    public void AddManager(BusinessEntity business)
    {
        if (business.HaveManager)
            return;
        business.HaveManager = true;
        if (!business.IsReady)
            business.DaysLeft = PlayerUtils.DaysToNextMonth(_context.DynamicData.Cycle.CurrentDate);
        UpdateIncome();
        _events.OnHireManager.OnNext(business);
    }

    /// <summary>Hires a manager of all businesses for a time, or prolongs his stay. Does nothing if there is a permanent one.</summary>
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
