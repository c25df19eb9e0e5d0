using R3;
using Tovlin.Core.Utils.Internet;

namespace Tovlin.Core.Lifecycle;

/// <summary>The game clock: what time it is, how long was played, and how long the player was away.</summary>
public sealed class LifeCycleService : ILifeCycleService
{
    /// <summary>Absences up to this many seconds don't count.</summary>
    private const double ShortestAbsence = 300;

    private const double ShortestServerAbsence = 10;

    private readonly ITimeProvider _timeProvider;
    private readonly LifecycleEventContainer _events;
    private readonly LifeCycleContainer.Dynamic _dynamic;
    private CurrentTimeType _currentTimeType = CurrentTimeType.Local;

    public LifeCycleService(ITimeProvider timeProvider, Context context)
    {
        _timeProvider = timeProvider;
        _dynamic = context.DynamicData.Lifecycle;
        _events = context.Events.Lifecycle;
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.BeforeDataSave += OnSave;
        context.Events.SaveLoad.BeforeGameStart += AfterGameLoading;
        context.Events.Loading.OnLoadStep.Where(step => step == 0).Subscribe(_ => OnLoadStep());
    }

    private enum CurrentTimeType
    {
        Local = 0,
        Server = 1,
    }

    public DateTime GameDateTime => _timeProvider.GetNow();

    public double GameDateTimeUnix => GameDateTime.GetUnixTime();

    public bool IsReadyOfflineInterval => _currentTimeType == CurrentTimeType.Server;

    public TimeSpan GetOfflineInterval() => _dynamic.TotalLocalOfflineInterval;

    public void ResetLastOfflineInterval()
    {
        _dynamic.TotalServerOfflineInterval = TimeSpan.Zero;
        _dynamic.TotalLocalOfflineInterval = TimeSpan.Zero;
        _events.IsReadyOfflineGameTime.Value = false;
    }

    /// <summary>Notes that the game is running now. Called once a second.</summary>
    public void UpdateSecond(float deltaTime) => _dynamic.RealDateTime = _timeProvider.GetNow();

    public void Update(float deltaTime) => _dynamic.TotalGameplayTime += deltaTime;

    /// <summary>For developers: pretends that the game was last running an hour from now.</summary>
    public void SkipRealHour() => _dynamic.RealDateTime = _timeProvider.GetNow().AddHours(1);

    /// <summary>
    /// Notes that the player leaves now. Until the clock runs, the saved moment stays, because the last absence isn't counted yet.
    /// </summary>
    internal void Pause()
    {
        if (_events.IsReadyGameTime.Value)
            _dynamic.GamePausedDateTime = _timeProvider.GetNow();
    }

    private void OnLoadStep()
    {
        LifecycleServiceExtension.Initialize(_events, this);
        var hook = new SceneObject("LifeCycleBehaviour", active: false);
        var behaviour = hook.Add<LifeCycleBehaviour>();
        behaviour.Events = _events;
        behaviour.Service = this;
        hook.SetActive(true);
        _events.IsReadyGameTime.Value = false;
        _events.OnUpdate.Subscribe(_timeProvider.Tick);
    }

    private void AfterGameLoading()
    {
        InternetReachabilityService.CheckConnection();
        _timeProvider.Initialization().Forget("starting the game clock");
        _dynamic.GameStartDateTime = _timeProvider.GetHistoricInfo().DateTime;
        UpdateOfflineInterval(_timeProvider.GetHistoricInfo());
        _events.ApplicationFocus.Subscribe(OnFocus);

        // Set last: the subscription above reports the focus at once, which would count the absence a second time.
        _events.IsReadyGameTime.Value = true;
    }

    private void OnFocus(bool hasFocus)
    {
        if (!hasFocus)
            _dynamic.GamePausedDateTime = _timeProvider.GetNow();
        else if (_events.IsReadyGameTime.Value)
            ComeBack().Forget("working out how long the player was away");
    }

    /// <summary>Measures the player's absence when he returns.</summary>
    private async Task ComeBack() => UpdateOfflineInterval(await _timeProvider.ForceUpdate());

    private void UpdateOfflineInterval(LastUpdateTime time)
    {
        var hasStarted = _dynamic.GameStartDateTime != default;
        _dynamic.GameStartDateTime = _timeProvider.GetNow();
        if (hasStarted)
        {
            if (time.IsServer)
                AddServerSpan();
            AddLocalSpan();
        }

        _currentTimeType = time.IsServer ? CurrentTimeType.Server : CurrentTimeType.Local;
        _events.IsReadyOfflineGameTime.Value = true;
    }

    private void AddServerSpan()
    {
        var span = _timeProvider.GetNow() - _timeProvider.GetHistoricInfo().DateTime;
        if (span.TotalSeconds > ShortestServerAbsence)
            _dynamic.TotalServerOfflineInterval += span;
    }

    private void AddLocalSpan()
    {
        // The player has never left the game.
        if (_dynamic.GamePausedDateTime == default)
            return;
        var span = _dynamic.GameStartDateTime - _dynamic.GamePausedDateTime;
        if (span.TotalSeconds <= ShortestAbsence)
            return;
        _dynamic.TotalLocalOfflineInterval += span;
        _events.OfflineTimeChanged.OnNext(span);
    }

    private void OnLoad(PersistentData data)
    {
        var saved = data.Lifecycle;
        _dynamic.GamePausedDateTime = saved.GamePausedDateTime;
        _dynamic.TotalGameplayTime = saved.TotalGameplayTime;
        _dynamic.TotalLocalOfflineInterval = saved.TotalLocalOfflineInterval;
        _dynamic.TotalServerOfflineInterval = saved.TotalServerOfflineInterval;
        _dynamic.GameLunchFirstTime = saved.GameLunchFirstTime;
        _dynamic.RealDateTime = saved.RealDateTime;

        _dynamic.RealOfflineInterval = saved.TimeAway();
        if (_dynamic.GameLunchFirstTime == default)
            _dynamic.GameLunchFirstTime = _dynamic.RealDateTime = GameClock.Now;
    }

    private void OnSave(PersistentData data)
    {
        var saved = data.Lifecycle;
        saved.TotalGameplayTime = _dynamic.TotalGameplayTime;

        // While the player plays, this may be the last save before a crash. The time up to now must not count as an absence.
        saved.GamePausedDateTime = _events.ApplicationFocus.Value ? _timeProvider.GetNow() : _dynamic.GamePausedDateTime;
        saved.TotalLocalOfflineInterval = _dynamic.TotalLocalOfflineInterval;
        saved.TotalServerOfflineInterval = _dynamic.TotalServerOfflineInterval;
        saved.GameLunchFirstTime = _dynamic.GameLunchFirstTime;
        saved.RealDateTime = _dynamic.RealDateTime;
    }
}
