/*
 * Fills a cache of alert states whenever a save has been loaded, and answers queries from it. The
 * factory makes each state by its class name, the context initializes it, and the same name is its
 * key in the cache. Before the first load the cache is empty.
 */
namespace Tovlin.App;

/// <summary>Keeps one state for each kind of alert on the buttons.</summary>
public sealed class AlertService : IAlertService
{
    private readonly Dictionary<string, IAlertState> _alertCached = [];
    private readonly AlertFactory _alertFactory = new();
    private readonly Context _context;

    public AlertService(Context context, GameApi api)
    {
        _ = api;
        _context = context;
        context.Events.SaveLoad.AfterDataLoaded += _ => InitializeAlerts();
    }

    public IAlertState? GetAlertByType(Type type) => _alertCached.GetValueOrDefault(type.Name);

    /// <summary>
    /// Throws KeyNotFoundException for a type that isn't in the cache, whereas GetAlertByType
    /// returns null.
    /// </summary>
    public AlertStateType GetState(Type type, object? param = null) => _alertCached[type.Name].GetAlertState(param);

    private void InitializeAlerts()
    {
        AddAlert<WorkAlert>();
        AddAlert<GoalAlert>();
        AddAlert<BankAlert>();
        AddAlert<MoneyGunAlert>();
        AddAlert<ChallengesAlert>();
        AddAlert<BusinessAlert>();
        AddAlert<MegaBonusAlert>();
        AddAlert<DailyRewardAlert>();
        AddAlert<CrossPromoAlert>();
        AddAlert<MiniGamesAlert>();
        AddAlert<AchievementsAlert>();
        AddAlert<RelationAlert>();
        AddAlert<DigGameAlert>();
        AddAlert<SlotsAlert>();
        AddAlert<JoyAlert>();
    }

    private void AddAlert<T>()
        where T : IAlertState
    {
        var name = typeof(T).Name;
        // A kind that the factory can't make is left out of the cache, and the others are still
        // added.
        if (_alertFactory.Create(name) is not { } alert)
            return;
        alert.Initialize(_context);
        // Assigned by key because loading again repeats this; Dictionary.Add would throw on the
        // second load.
        _alertCached[name] = alert;
    }
}

/// <summary>Makes states of alerts by the names of their classes.</summary>
public sealed class AlertFactory : FactoryGeneric<IAlertState>;
