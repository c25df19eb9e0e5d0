using System.Threading;
using R3;

namespace Tovlin.App;

/// <summary>
/// The game loop: a pass every tenth of a second that waits, opens a queued window, sees to a death, or lets a day pass.
/// Beside it a tick once a second for what runs in real time.
/// </summary>
public sealed partial class GameApi
{
    private const int _updateDeltaMs = 100;
    private const int WaitMs = 500;

    /// <summary>A day's share of the income of a month.</summary>
    private const float DayOfMonth = 0.033333335f;

    private float _currentUpdateTime;

    /// <summary>When the last day passed, on a clock that never goes back. The first pass lets a day pass at once.</summary>
    private double _lastCycleTick = double.NegativeInfinity;

    private IDisposable? _realSecondTickDisposable;

    private bool IsWaiting => _dynamicData.Ad.IsAdShows || Ui.IsPaused;

    /// <summary>The loop waits for it: a window, a guest or a game of his.</summary>
    private (Task Task, CancellationToken Life) _event = (Task.CompletedTask, default);

    /// <summary>No day passes at the moment, for the looks that show it.</summary>
    public bool IsCalendarStanding => IsWaiting || _dynamicData.TimeManagement.TimeModifier <= 0
        || (_event is { Task.IsCompleted: false, Life.IsCancellationRequested: false } && !Ftue.IsSmallCalendarRunning);

    /// <summary>Goes on until the game ends, or the life does. The next life has a loop of its own.</summary>
    public async Task GameCycle()
    {
        var life = _dynamicData.GameApi.Life;
        while (_dynamicData.GameApi.IsGameCycleActive && !life.IsCancellationRequested)
        {
            try
            {
                await Pass(life);
            }
            catch (OperationCanceledException) when (life.IsCancellationRequested)
            {
                return;
            }
            catch (Exception e)
            {
                TwLog.ChillLogger.LogErrosExpOnly(() => $">>>>>>>>>>>>> WTF : catch error in game loop!!! {e}", $"WTF {e.Message}");
                LogRepeating(e, "the game loop");
                await Flow.Delay(_updateDeltaMs);
            }
        }
    }

    public void ChangeDaySpan(float time)
    {
        if (time > 0)
            _dynamicData.Cycle.DayInSeconds = time;
    }

    /// <summary>Real seconds in a day; endless while time stands still.</summary>
    public float GetDayDuration()
    {
        var speed = _dynamicData.TimeManagement.TimeModifier;
        return speed > 0 ? _dynamicData.Cycle.DayInSeconds / speed : float.MaxValue;
    }

    public bool DayDone() => Time.RealElapsed - _lastCycleTick >= GetDayDuration();

    public bool IsDailyRewardUnlocked() => _dynamicData.GameTrigger.Events.ContainsKey(GameTriggers.DailyRewardUnlocked.ID);

    public void CheckDailyReward()
    {
        if (IsDailyRewardUnlocked())
            Services.DailyReward.Update(_dynamicData.Lifecycle.GameStartDateTime, false);
    }

    /// <summary>What runs in real time, also while a window holds the calendar.</summary>
    public void RealSecondTick()
    {
        if (_dynamicData.Ad.IsAdShows)
            return;
        Guard(Offers.Update, "offers");
        Guard(Services.MoneyGun.Update, "the money gun");
        Guard(Bank.Update, "the bank");
        Guard(Services.AdService.Update, "adverts");
        Guard(Services.Modifiers.Update, "boosts");
        Guard(() => Services.Education.Update(), "courses");
    }

    /// <summary>One day of the calendar, with the month and the year that it may begin. Nothing opens by itself.</summary>
    internal void PassDay()
    {
        Services.Cycle.CycleProcess();
        try
        {
            Services.Features.CheckFeaturesToUnlock();
            var cycle = _dynamicData.Cycle;

            // What he has bought or won in the old month counts, though it may still fly.
            if (cycle.IsNewMonth)
                Deliveries.DeliverAll();
            if (cycle.IsNewDay)
                NewDay(cycle);
            if (cycle.IsNewMonth)
                NewMonth(cycle);
            if (cycle.IsNewYear)
            {
                Services.PlayerInfo.UpdateYear();
                Relation?.UpdateYear();
                cycle.IsNewYear = false;
            }
        }
        finally
        {
            // The date has moved on, so the next day is a whole day away, whatever went wrong in this one.
            _lastCycleTick = Time.RealElapsed;
        }

        Services.Cycle.DayDone();
    }

    private async Task Pass(CancellationToken life)
    {
        if (IsWaiting)
        {
            await Flow.Delay(WaitMs);
            return;
        }

        if (Executor.Any() && Ftue.IsOnMainScreen() && Ui.IsMainScreen)
        {
            await WaitFor(Executor.Dequeue(), life);
            return;
        }

        var dead = _dynamicData.PlayerInfo.Dead;
        if (dead != DeathType.None && (Session.IsDeathCounted || !await PlayerLife.TrySurvive(dead)))
            await Session.Death(dead);

        // This life has ended, or the player has begun a new one in the settings meanwhile.
        if (life.IsCancellationRequested)
            return;
        UpdateSecond();
        if (_dynamicData.Cycle.Work && DayDone())
        {
            await WaitFor(MainScreen.CheckWindowsDayOnFreeMainMenu(), life);
            life.ThrowIfCancellationRequested();
            PassDay();
        }

        await Flow.Delay(_updateDeltaMs);
    }

    private Task WaitFor(Task task, CancellationToken life)
    {
        _event = (task, life);
        return task;
    }

    private void UpdateSecond()
    {
        _currentUpdateTime += _updateDeltaMs;
        if (_currentUpdateTime <= 1000)
            return;
        CheckDailyReward();
        Services.RateUs.Update();
        Services.CrossPromoApi.Update();
        Services.InGameNotification.Update(1);
        Services.PlayerInfo.Update();
        _currentUpdateTime = 0;
    }

    private void NewDay(CycleContainer.Dynamic cycle)
    {
        if (!IsSystemPaused("Joy"))
            Services.Joy.CheckPenalties();
        if (_static.Features.WorkAutoIncome)
            Income.Update(DayOfMonth);
        cycle.IsNewDay = false;
        PlayerLife.UpdateDay();
    }

    private void NewMonth(CycleContainer.Dynamic cycle)
    {
        Services.Work.UpdateExperience();
        Services.Education.UpdateExperience();
        PlayerLife.UpdateMonth();
        if (!IsSystemPaused("Joy"))
            Services.Joy.Update();
        if (!IsSystemPaused("Health"))
            Services.Health.Update();
        cycle.IsNewMonth = false;
        Relation?.UpdateMonth();
        _dynamicData.Warnings.NeedCheckSoonBankrupt = true;
        _dynamicData.Warnings.SoonBankruptShowedInThisMonth = false;
    }

    private bool IsSystemPaused(string system) => _dynamicData.GamePause.PausedSystems.Contains(system);

    private void StartSecondTick()
    {
        _realSecondTickDisposable?.Dispose();
        _realSecondTickDisposable = Observable.Interval(TimeSpan.FromSeconds(1)).Subscribe(_ => RealSecondTick());
    }

    /// <summary>One that fails must not stop the others.</summary>
    private static void Guard(Action update, string what)
    {
        try
        {
            update();
        }
        catch (Exception e)
        {
            LogRepeating(e, $"the second tick of {what}");
        }
    }

    /// <summary>What fails in one pass mostly fails in the next; the log hears of it less and less often.</summary>
    private static void LogRepeating(Exception e, string doing) =>
        TwLog.ChillLogger.LogExceptionExpOnly(e, $"{doing} ({e.GetType().Name} in {e.TargetSite?.Name})");
}
