/*
 * Keeps the event's timetable and moves its state between the save and the live data. Loading,
 * death and EventOn set the flags and dates; from then on a half-minute tick runs
 * CheckCyclicEvent, which asks GetCurrentCycleInfo where the present time lies and begins or ends
 * a period. Restore fills the live data both from a save and, through EventNewData, for a new
 * period. IsEnabled switches the whole timetable on, while IsActive tells whether a period is
 * running. Progress of tasks is passed on to DigEventTasksService.
 */
using R3;

namespace Tovlin.DigEvents;

/// <summary>
/// Starts and ends the digging event. It runs for two days, followed by a break of one day; both change at six in the morning on the
/// game's clock.
/// </summary>
public sealed class DigEventService : IService, IDisposable
{
    private const int ActiveHours = 48;
    private const int BreakHours = 24;
    private const int CycleHours = ActiveHours + BreakHours;
    private const int AnchorHour = 6;

    private readonly GameApi _api;
    private readonly Context _context;
    private readonly DigEventContainer.Dynamic _dynamic;
    private readonly Events _events;
    private readonly DigEventTasksService _tasks;
    private IDisposable? _timerDisposable;
    private IDisposable? _cycleCheckDisposable;

    public DigEventService(Context context, GameApi api)
    {
        (_context, _api, _dynamic, _events) = (context, api, context.DynamicData.DigEvent, context.Events);
        _tasks = new(context, api);
        _events.SaveLoad.LoadAfterDeath += OnDeath;
        _events.SaveLoad.AfterDataLoaded += data => _events.SaveLoad.WhenAllLoaded(() => OnLoad(data));
        _events.SaveLoad.BeforeDataSave += OnSave;
        _events.MainScreen.OnScreenReady.Subscribe(_ => ActivateMainScreenButton());
        _events.Lifecycle.OnGameReady.Subscribe(_ => StartCycleCheck());
    }

    /// <summary>
    /// Looked up on each use, as there may be no main screen at the moment; callers then skip their
    /// update.
    /// </summary>
    private MainScreenView? MainScreen => _context.DynamicData.MainScreen.View.OrNull();

    /// <summary>Formats the time as hours, minutes and seconds. The hours can exceed 24.</summary>
    public static string Countdown(TimeSpan left) => "{0:D2}:{1:D2}:{2:D2}".Format((int)left.TotalHours, left.Minutes, left.Seconds);

    /// <summary>Starts the first period of this life now. Also restarts a running one.</summary>
    public void EventOn()
    {
        (_dynamic.IsActive, _dynamic.IsEnabled) = (true, true);
        _dynamic.StartTime = GameClock.Now;
        // The first period is cut to end at six in the morning, so it lasts between 30 and 54
        // hours, depending on the time of day.
        _dynamic.EndTime = FirstEnd(_dynamic.StartTime);
        EventNewData();
        StartCycleCheck();
        NotifyChange();
    }

    /// <summary>Begins a new period: new tasks, a new board and no resources.</summary>
    public void EventNewData()
    {
        // Must come first: subscribers close their windows while the old board is still in the
        // live data.
        _events.DigEvent.OnReset.OnNext(default);
        _tasks.Create();
        // Whatever isn't set here returns to its default, so the introduction is shown again and
        // the use counts of shop lots start from zero.
        Restore(new() { ResourcesCount = new() { [DigCodes.Knife] = 0 } });
    }

    /// <summary>Checks every half minute from now on whether the event begins or ends.</summary>
    public void StartCycleCheck()
    {
        if (!_dynamic.IsEnabled)
            return;
        // Both EventOn and the start of the game come here, so the earlier subscription has to go,
        // or each tick would check twice.
        _cycleCheckDisposable?.Dispose();
        _cycleCheckDisposable = _events.Lifecycle.OnHalfMinuteTick.Subscribe(_ => CheckCyclicEvent());
    }

    /// <summary>Begins or ends the event if it is time.</summary>
    public void CheckCyclicEvent()
    {
        if (!_dynamic.IsEnabled)
            return;
        var (isActive, start, isNewCycle) = GetCurrentCycleInfo(GameClock.Now);

        // If the device slept through the break, one period follows directly on another.
        if (isActive == _dynamic.IsActive && !(isActive && isNewCycle))
            return;
        _dynamic.IsActive = isActive;
        if (isActive)
        {
            // The dates must be stored with the flag. Otherwise the next tick would find a new
            // cycle again and reset the progress.
            SetPeriod(start);
            EventNewData();
        }

        NotifyChange();
    }

    /// <summary>
    /// Returns whether the event is running, when its present or next period starts, and whether that belongs to a later cycle than the
    /// saved one.
    /// </summary>
    public (bool IsActive, DateTime Start, bool IsNewCycle) GetCurrentCycleInfo(DateTime now)
    {
        var isSet = _dynamic.StartTime != default;
        if (isSet && now < _dynamic.EndTime)
            return (true, _dynamic.StartTime, false);
        // Without a stored start, the present moment serves as one. It lies before its own first
        // end, so the answer is that the event is running.
        var start = isSet ? _dynamic.StartTime : now;
        if (now < FirstEnd(start))
            return (true, start, false);
        var breakEnd = FirstEnd(start).AddHours(BreakHours);
        if (now < breakEnd)
            return (false, breakEnd, false);
        // Skips whole cycles of 72 hours. With a start on Monday at 10:00, the break ends on
        // Thursday at 06:00. On the next Monday at 08:00, 98 hours have passed since then, which
        // is one whole cycle, so the present one began on Sunday at 06:00. That is 26 hours ago,
        // less than 48, so the event is running.
        var cycleStart = breakEnd.AddHours((int)((now - breakEnd).TotalHours / CycleHours) * CycleHours);
        return ((now - cycleStart).TotalHours < ActiveHours, cycleStart, true);
    }

    public void ActivateMainScreenButton()
    {
        MainScreen?.FtueView.DigEvent.SetActive(_dynamic.IsActive);
        // Stops the old timer even if the event has ended, and prevents a second one when the main
        // screen becomes ready again.
        _timerDisposable?.Dispose();
        if (!_dynamic.IsActive)
            return;
        _timerDisposable = _events.Lifecycle.OnSecondTick.Subscribe(_ => UpdateDigEventTimer());
        // Fills in the time now instead of leaving the old text until the next second.
        UpdateDigEventTimer();
    }

    public void UpdateDigEventTimer() => MainScreen?.DigEventTimeLeftText.Text = Countdown(_api.DigEvent.TimeLeft());

    public void OnTaskProgress(DigEventTaskDynamicEntity entity) => _tasks.OnProgress(entity);

    public void TaskCollect(DigEventTaskDynamicEntity entity) => _tasks.Collect(entity);

    public void Dispose()
    {
        _timerDisposable?.Dispose();
        _cycleCheckDisposable?.Dispose();
    }

    /// <summary>
    /// Counts 54 hours from midnight of the start day. A start on Monday at 10:00 ends on Wednesday
    /// at 06:00, after 44 hours. A start at 06:00 gives exactly 48, so the same formula fits the
    /// later periods.
    /// </summary>
    private static DateTime FirstEnd(DateTime start) => start.Date.AddHours(AnchorHour + ActiveHours);

    /// <summary>
    /// Meant for starts that GetCurrentCycleInfo has calculated at six o'clock; for these the end
    /// agrees with FirstEnd.
    /// </summary>
    private void SetPeriod(DateTime start) => (_dynamic.StartTime, _dynamic.EndTime) = (start, start.AddHours(ActiveHours));

    /// <summary>
    /// Call it after IsActive is set, because the button and its timer follow that flag.
    /// </summary>
    private void NotifyChange()
    {
        ActivateMainScreenButton();
        _events.DigEvent.OnTaskUpdated.OnNext(null);
    }

    /// <summary>
    /// Hands over the live dictionaries themselves, and only the open cells as a copy.
    /// </summary>
    private void OnSave(PersistentData data)
    {
        data.DigEvent = new()
        {
            IsActive = _dynamic.IsActive,
            IsEnabled = _dynamic.IsEnabled,
            StartTime = _dynamic.StartTime,
            EndTime = _dynamic.EndTime,
            ResourcesCount = _dynamic.ResourcesCount,
            LastRowIndex = _dynamic.LastRowIndex,
            StartChestRewardIndex = _dynamic.StartChestRewardIndex,
            DestroyedCells = _dynamic.DestroyedCells?.ToList(),
            FirstTime = _dynamic.WasIntro,
            WasFirstClick = _dynamic.WasFirstClick,
            ShopLotUseCount = _dynamic.ShopLotUseCount,
            ShopLotTimeouts = _dynamic.ShopLotTimeouts,
            DepthRewardStatuses = _dynamic.DepthRewardStatuses,
            ChestHits = _dynamic.ChestHits,
        };
        _tasks.OnSave(data);
    }

    /// <summary>
    /// IsActive stays false for an event that was never unlocked; otherwise LoadPeriod works it out
    /// from the clock, not from the saved flag.
    /// </summary>
    private void OnLoad(PersistentData data)
    {
        (_dynamic.IsEnabled, _dynamic.IsActive) = (data.DigEvent.IsEnabled, false);
        if (_dynamic.IsEnabled)
            LoadPeriod(data);
        _events.DigEvent.OnTaskUpdated.OnNext(null);
    }

    private void LoadPeriod(PersistentData data)
    {
        (_dynamic.StartTime, _dynamic.EndTime) = (data.DigEvent.StartTime, data.DigEvent.EndTime);
        (_dynamic.IsActive, var start, var isNewCycle) = GetCurrentCycleInfo(GameClock.Now);
        // Also done during a break, so that the stored dates belong to the latest cycle.
        if (isNewCycle)
            SetPeriod(start);
        if (!_dynamic.IsActive)
            return;
        if (isNewCycle)
        {
            // The saved progress belongs to a period that is over, so it is dropped.
            EventNewData();
            return;
        }

        Restore(data.DigEvent);
        _tasks.OnLoad(data);
    }

    /// <summary>
    /// Replaces the dictionaries instead of clearing them. Code that holds one across an await
    /// keeps writing to the old one and doesn't touch the new period. Null collections become
    /// empty, but null cells stay null, as on a board that hasn't been dug.
    /// </summary>
    private void Restore(DigEventContainer.Persistent saved)
    {
        _dynamic.ResourcesCount = saved.ResourcesCount ?? [];
        _dynamic.LastRowIndex = saved.LastRowIndex;
        _dynamic.StartChestRewardIndex = saved.StartChestRewardIndex;
        _dynamic.DestroyedCells = saved.DestroyedCells?.ToArray();
        _dynamic.WasIntro = saved.FirstTime;
        _dynamic.WasFirstClick = saved.WasFirstClick;
        _dynamic.ShopLotUseCount = saved.ShopLotUseCount ?? [];
        _dynamic.ShopLotTimeouts = saved.ShopLotTimeouts ?? [];
        _dynamic.DepthRewardStatuses = saved.DepthRewardStatuses ?? [];
        _dynamic.ChestHits = saved.ChestHits ?? [];
    }

    /// <summary>Resets the event for the next life.</summary>
    private void OnDeath(PersistentData data)
    {
        // Fires while the old state is still there, as in EventNewData. The tick subscription may
        // live on, but CheckCyclicEvent does nothing once IsEnabled is false.
        _events.DigEvent.OnReset.OnNext(default);
        (_dynamic.IsActive, _dynamic.IsEnabled) = (false, false);
        (_dynamic.StartTime, _dynamic.EndTime) = (default, default);
        _tasks.Drop();
        Restore(new());
        NotifyChange();
    }
}
