namespace Tovlin.Simulation.Cycle;

/// <summary>The calendar of a life. It moves on by one day whenever the game loop asks for it.</summary>
public sealed class CycleSystem : IService
{
    private const int FirstDay = 20;

    private readonly CycleContainer.Dynamic _dynamic;
    private readonly CycleContainer.Events _events;

    public CycleSystem(Context context, IGameTriggerService triggers)
    {
        _dynamic = context.DynamicData.Cycle;
        _events = context.Events.Cycle;
        _dynamic.DayInSeconds = context.StaticData.Cycle.DayInSeconds;
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.LoadAfterDeath += OnLoad;
        context.Events.SaveLoad.BeforeDataSave += OnSave;
        triggers.Subscribe(GameTriggers.PauseGame, StopCycle);
        triggers.Subscribe(GameTriggers.UnpauseGame, StartCycle);
    }

    public void StartCycle() => _dynamic.Work = true;

    public void StopCycle() => _dynamic.Work = false;

    /// <summary>Begins the next day. The events come before the rules of the day, which the game loop runs.</summary>
    public void CycleProcess()
    {
        var date = _dynamic.CurrentDate = _dynamic.CurrentDate.AddDays(1);
        _dynamic.IsNewDay = true;
        _dynamic.DayGoneFromStart++;
        _events.DayObservable.OnNext(date);

        if (date.Month != _dynamic.LastMonth)
            BeginMonth(date);
        if (date.Year != _dynamic.LastYear)
            BeginYear(date);
    }

    /// <summary>Tells that all rules of the day have run.</summary>
    public void DayDone() => _events.DayDoneObservable.OnNext(_dynamic.CurrentDate);

    /// <summary>Lets the whole days of a time span pass, without the rules that the game loop runs each day.</summary>
    public void SimulateInterval(TimeSpan interval)
    {
        for (var day = 0; day < interval.Days; day++)
            CycleProcess();
    }

    /// <summary>Moves the date by a year. Its events come with the next day.</summary>
    [DeveloperEntry]
    public void AddYear() => _dynamic.CurrentDate = _dynamic.CurrentDate.AddYears(1);

    private void BeginMonth(DateTime date)
    {
        if (_dynamic.LastMonth != 0)
        {
            _dynamic.IsNewMonth = true;
            _dynamic.MonthCount++;
        }

        _dynamic.LastMonth = date.Month;
        _events.MonthObservable.OnNext(date);
    }

    private void BeginYear(DateTime date)
    {
        _dynamic.LastYear = date.Year;
        _dynamic.IsNewYear = true;
        _events.YearObservable.OnNext(date);
    }

    private void OnLoad(PersistentData data)
    {
        var saved = data.Cycle;
        (_dynamic.Birthday, _dynamic.CurrentDate, _dynamic.MonthCount) = (saved.Birthday, saved.CurrentDate, saved.MonthCount);
        if (_dynamic.Birthday == default)
        {
            var today = Time.LocalNow;
            _dynamic.Birthday = _dynamic.CurrentDate = new(today.Year, today.Month, FirstDay);
        }

        (_dynamic.LastMonth, _dynamic.LastYear) = (_dynamic.CurrentDate.Month, _dynamic.CurrentDate.Year);
    }

    private void OnSave(PersistentData data)
    {
        var saved = data.Cycle;
        (saved.Birthday, saved.CurrentDate, saved.MonthCount) = (_dynamic.Birthday, _dynamic.CurrentDate, _dynamic.MonthCount);
    }
}
