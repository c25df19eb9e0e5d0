/*
 * Takes events from the other methods of the class, checks them against the table, counts them and
 * gives them to the services. Send and both forms of IncrementCountAndSendInternal meet in
 * RecordIfDue and CountAndSend; Dispatch then finds the name for each service and calls it. The
 * counts in _dynamicContainer decide whether a one-time event is still due, so OnSave and OnLoad
 * have to carry them from session to session. The constructor only connects the handlers; the
 * services are initialized at load step 0. Errors while sending are logged and don't reach the
 * game.
 */
using Newtonsoft.Json;
using R3;

namespace Tovlin.Analytics;

/// <summary>
/// Sends events to the analytics services. The table determines which event goes to which service, and which ones are sent only once. In
/// the delivered game, all services only write to the log.
/// </summary>
public sealed partial class AnalyticService : IService
{
    private readonly HealthJoyStoreService _healthJoyStoreService;
    private readonly GameApi _api;
    private readonly DynamicData _dynamicData;
    private readonly AnalyticContainer.Static _static;
    private readonly AnalyticContainer.Dynamic _dynamicContainer;
    private readonly WorkContainer.Dynamic _workDynamic;
    private readonly LifeCycleContainer.Dynamic _time;
    private readonly LifecycleEventContainer _lifecycleEvents;
    private readonly AnalyticContractService _contractService;
    private readonly AttributionAnalyticImplementation _attributionAnalyticImplementation;
    private readonly AppAnalyticsImplementation _appAnalyticsInstance = new();
    /// <summary>
    /// Has its own field besides the list, because TimeTick and JobIncome are sent to this service
    /// alone.
    /// </summary>
    private readonly OrvanelAnalyticImplementation _orvanelInstance = new();
    /// <summary>
    /// The order of this list is the order in which the services are initialized and get each
    /// event.
    /// </summary>
    private readonly List<IAnalyticImplementation> _analyticImplementations;
    private string? _countryCode;
    /// <summary>
    /// Null until RememberLife is called. OnDeath reads it but doesn't reset it, so the value stays
    /// until the next RememberLife.
    /// </summary>
    private LifeFacts? _lastLife;

    public AnalyticService(Context context, HealthJoyStoreService healthJoyStoreService)
    {
        _healthJoyStoreService = healthJoyStoreService;
        _api = context.Api;
        _dynamicData = context.DynamicData;
        _static = context.StaticData.Analytic;
        _dynamicContainer = _dynamicData.Analytic;
        _workDynamic = _dynamicData.Work;
        _time = _dynamicData.Lifecycle;
        _lifecycleEvents = context.Events.Lifecycle;
        _contractService = new(this);
        _contractService.Contract();
        _attributionAnalyticImplementation = new(context);
        _analyticImplementations = [_attributionAnalyticImplementation, _appAnalyticsInstance, _orvanelInstance];

        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.BeforeDataSave += OnSave;
        context.Events.SaveLoad.LoadAfterDeath += OnLoadAfterDeath;
        // Step 0 starts the services. The other steps are filtered out.
        context.Events.Loading.OnLoadStep.Where(step => step == 0).Subscribe(_ => OnLoadStep());
    }

    public long SessionCount => World.Current.Device.SessionCount;

    public string OperatingSystem => CurrentPlatform.PlatformString(CurrentPlatform.Type);

    /// <summary>The player's country. Requested again until the device returns one.</summary>
    public string CountryCode =>
        (string.IsNullOrEmpty(_countryCode) ? _countryCode = TelephonyPlugin.Instance.GetCountryCode() : _countryCode) ?? "";

    public string Version => World.Current.Device.AppVersion;

    internal static bool IsForDevelopers => World.Current.Device is { IsEditor: true } or { IsDevelopment: true };

    /// <summary>The facts about the present life that all events contain.</summary>
    private LifeFacts Life => new(_dynamicData.PlayerInfo.Age, _workDynamic.Level, _workDynamic.Experience, _workDynamic.Current?.ID);

    /// <summary>
    /// Sends the text "NULL" as long as no source of the installation is known.
    /// OnTrafficSourceChange sets the name, and the save keeps it.
    /// </summary>
    private string Network => _dynamicContainer.InstallSourceName ?? "NULL";

    public static ParamsBuilder AddParam(string key, string? value) => new ParamsBuilder().Add(key, value);

    public static ParamsBuilder AddParam(string key, long value) => new ParamsBuilder().Add(key, value);

    public static ParamsBuilder AddParam(string key, int value) => new ParamsBuilder().Add(key, value);

    /// <summary>
    /// Copies the dictionary but not the objects in it. Null gives an empty dictionary, so the save
    /// doesn't get null.
    /// </summary>
    public static Dictionary<TKey, TValue> SnapshotDictionary<TKey, TValue>(Dictionary<TKey, TValue>? source)
        where TKey : notnull => source is null ? [] : new(source);

    public static void LogAnalyticSend(string eventName, Dictionary<string, object?>? parameters)
    {
        // The parameters are turned into JSON only for developers. A value that can't be
        // serialized causes a log entry, and the event itself still goes on to the services.
        if (IsForDevelopers)
            RunSafely(eventName, () => Log.Info($">>> [Analytics][{eventName}] {JsonConvert.SerializeObject(parameters ?? [])}"));
    }

    /// <summary>Counts an event and sends it to all services. If one of them fails, the others still get the event.</summary>
    public void IncrementCountAndSendInternal(
        AnalyticEventKeyTokens token, ParamsBuilder? parameters = null,
        IReadOnlyList<IAnalyticImplementation?>? customImplementations = null)
    {
        // A custom list limits who gets the event, but the count is shared: an event sent to one
        // service alone counts as sent for all. Entries that are null are allowed, since NameAt
        // gives them no name.
        if (RecordIfDue(token) is { } record)
            CountAndSend(record, parameters ?? new(), customImplementations ?? _analyticImplementations, Life);
    }

    /// <summary>
    /// Counts an event and sends it to all services. The parameters are only collected if the event is sent, and before it is counted.
    /// </summary>
    public void IncrementCountAndSendInternal(AnalyticEventKeyTokens token, Func<ParamsBuilder>? parameterGetter) =>
        Send(token, parameterGetter);

    /// <summary>
    /// A key without an entry counts as 0 and so as first. After one IncrementEventCount the count
    /// is 1 and the answer is false.
    /// </summary>
    public bool IsFirstEvent(string key) => _dynamicContainer.EventsCount.GetValueOrDefault(key) == 0;

    public void IncrementEventCount(string key) =>
        _dynamicContainer.EventsCount[key] = _dynamicContainer.EventsCount.GetValueOrDefault(key) + 1;

    public ParamsBuilder GetAlwaysIncludeParameters() => CommonParameters(Life);

    public ParamsBuilder GetOptionalParameters() => new();

    /// <summary>
    /// Copies the dictionaries and the pending income, so that events after this point don't change
    /// the data that is being saved. IncomeSum and SpendSum aren't stored, because OnLoad gets them
    /// from the pending income.
    /// </summary>
    public void OnSave(PersistentData data) => data.Analytic = new()
    {
        LastLoggedJobLevel = _dynamicContainer.LastLoggedJobLevel,
        EventsCount = SnapshotDictionary(_dynamicContainer.EventsCount),
        IncomePerBusinessCategory = SnapshotDictionary(_incomePerBusinessCategory),
        IncomePerCollection = SnapshotDictionary(_incomePerCollection),
        PendingJobIncome = PendingJobIncome.Clone(),
        InstallSourceName = _dynamicContainer.InstallSourceName,
        InstallCampaign = _dynamicContainer.InstallCampaign,
        InstallCountry = _dynamicContainer.InstallCountry,
    };

    public void OnLoad(PersistentData data)
    {
        var (saved, state) = (data.Analytic, _dynamicContainer);
        // A save without counts gives an empty dictionary, so every event counts as first again.
        state.EventsCount = saved.EventsCount ?? [];
        state.LastLoggedJobLevel = saved.LastLoggedJobLevel;
        _incomePerBusinessCategory = saved.IncomePerBusinessCategory ?? [];
        _incomePerCollection = saved.IncomePerCollection ?? [];
        // Cloned, so that later income doesn't change the loaded data. The next line takes both
        // sums from the totals of the pending income.
        state.PendingJobIncome = saved.PendingJobIncome?.Clone() ?? new();
        (state.IncomeSum, state.SpendSum) = (PendingJobIncome.IncomeTotal, PendingJobIncome.SpendTotal);
        state.InstallSourceName = saved.InstallSourceName;
        state.InstallCampaign = saved.InstallCampaign;
        state.InstallCountry = saved.InstallCountry;
        _pendingIapRewardSources.Clear();
    }

    /// <summary>
    /// Clears the records of money for the next life. The counts of events stay, so that events that are sent only once aren't sent
    /// again.
    /// </summary>
    public void OnLoadAfterDeath(PersistentData data)
    {
        ClearRecords();
        // A product that is delivered after this gets the default source from
        // ConsumePendingIapRewardSource.
        _pendingIapRewardSources.Clear();
    }

    /// <summary>Stores the facts of the present life for <see cref="OnDeath"/>, which is only called in the next life.</summary>
    public void RememberLife() => _lastLife = Life;

    /// <summary>Runs an action and logs its errors, so that the analytics can't interrupt the game.</summary>
    private static void RunSafely(string eventName, Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            Log.Exception(e, $"sending the event {eventName}");
        }
    }

    /// <summary>The name of the event at this service; null or empty if the service doesn't get it.</summary>
    private static string? NameAt(IAnalyticImplementation? backEnd, AnalyticEventPrototype record) => backEnd switch
    {
        AttributionAnalyticImplementation => record.AttributionKey,
        AppAnalyticsImplementation => record.ID,
        OrvanelAnalyticImplementation when record.Enable => record.ID,
        _ => null,
    };

    /// <summary>
    /// The age, level and experience come from the given life, and everything else is read at the
    /// moment of sending. OnDeath can thus report the old life with the present session. The time
    /// in the game loses its fraction: 59.9 becomes 59.
    /// </summary>
    private ParamsBuilder CommonParameters(LifeFacts life) => AddParam(AnalyticParams.SessionNumber, SessionCount)
        .Add(AnalyticParams.BalanceVer, _dynamicData.Version.Balance.Name)
        .Add(AnalyticParams.DeviceOS, OperatingSystem)
        .Add(AnalyticParams.CountryCode, CountryCode)
        .Add(AnalyticParams.AppVer, Version)
        .Add(AnalyticParams.Age, life.Age)
        .Add(AnalyticParams.JobLevel, life.JobLevel)
        .Add(AnalyticParams.Xp, life.Experience)
        .Add(AnalyticParams.InstallTime, _time.GameLunchFirstTime)
        .Add(AnalyticParams.Network, Network)
        .Add(AnalyticParams.Paying, _dynamicData.IAP.BoughtProducts.Count > 0)
        .Add(AnalyticParams.TimeInGame, (long)_time.TotalGameplayTime);

    private void OnLoadStep()
    {
        foreach (var backEnd in _analyticImplementations)
            backEnd.Initialize();
        // The custom list keeps this frequent event away from the other services. It still passes
        // through the table and is counted.
        _lifecycleEvents.OnTwentySecondsTick.Subscribe(
            _ => IncrementCountAndSendInternal(AnalyticEvents.TimeTick, null, [_orvanelInstance]));
    }

    /// <summary>
    /// Returns the record if the event may be sent now, otherwise null. With SendOneTime and a
    /// count of 0 the record is returned, with a count of 1 null; without SendOneTime the count
    /// doesn't matter.
    /// </summary>
    private AnalyticEventPrototype? RecordIfDue(AnalyticEventKeyTokens token)
    {
        if (_static.Prototypes.Get(token.KEY) is { } record)
            return !record.SendOneTime || IsFirstEvent(record.ID) ? record : null;
        // An unknown key is logged as an error and not counted, so a new token needs a row in the
        // table before its event is sent.
        Log.Error(token.KEY + " not exist in analytic table");
        return null;
    }

    private void CountAndSend(
        AnalyticEventPrototype record, ParamsBuilder parameters, IReadOnlyList<IAnalyticImplementation?> backEnds, LifeFacts life)
    {
        // Counts before sending and outside RunSafely. An event whose sending fails is therefore
        // counted all the same, and a one-time event isn't tried again.
        IncrementEventCount(record.ID);
        // The common parameters are gathered inside the action, so an error while reading the
        // device or the country is logged too and doesn't stop the caller.
        RunSafely(record.ID, () => Dispatch(record, parameters.Add(CommonParameters(life)), backEnds));
    }

    private void Dispatch(AnalyticEventPrototype record, ParamsBuilder parameters, IReadOnlyList<IAnalyticImplementation?> backEnds)
    {
        if (record.HaveDefaultParams)
            parameters.Add(GetOptionalParameters());
        LogAnalyticSend(record.ID, parameters.Dictionary);
        foreach (var backEnd in backEnds)
        {
            // The pattern rejects null and empty names, which mean that this service doesn't get
            // the event. Each call has its own RunSafely, so that an error in one service doesn't
            // end the loop.
            if (NameAt(backEnd, record) is { Length: > 0 } name)
                RunSafely(record.ID, () => backEnd!.SimpleEvent(name, parameters.Dictionary));
        }
    }

    /// <summary>
    /// Holds values and not references to the player's data, so a stored life stays as it was when
    /// the next one begins.
    /// </summary>
    private sealed record LifeFacts(int Age, int JobLevel, int Experience, string? Job);
}
