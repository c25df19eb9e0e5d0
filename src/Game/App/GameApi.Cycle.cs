using System.Threading;
using R3;

namespace Tovlin.App;

/// <summary>
/// The game loop. Every tenth of a second it waits, opens a queued window, handles a death, or lets a day pass. A separate tick runs once a
/// second for what depends on real time.
/// </summary>
public sealed partial class GameApi
{
    private const int _updateDeltaMs = 100;
    private const int WaitMs = 500;

    private float _currentUpdateTime;

    private IDisposable? _realSecondTickDisposable;

    private bool IsWaiting => _dynamicData.Ad.IsAdShows || Ui.IsPaused;

    /// <summary>What the loop waits for (a window, a guest, or a game with the guest), and the life to which it belongs.</summary>
    private (Task Task, CancellationToken Life) _awaited = (Task.CompletedTask, default);

    /// <summary>Whether no day passes at the moment. For the parts of the screen that show it.</summary>
    public bool IsCalendarStanding => IsWaiting || _dynamicData.TimeManagement.TimeModifier <= 0
        || (_awaited is { Task.IsCompleted: false, Life.IsCancellationRequested: false } && !Ftue.IsSmallCalendarRunning);

    /// <summary>Runs until the game or the life ends. The next life starts a loop of its own.</summary>
    public async Task GameCycle()
    {
        var life = _dynamicData.GameApi.Life;
        while (_dynamicData.GameApi.IsGameCycleActive && !life.IsCancellationRequested)
        {
            try
            {
                await RunPass(life);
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

    public bool IsDailyRewardUnlocked() => _dynamicData.GameTrigger.Events.ContainsKey(GameTriggers.DailyRewardUnlocked.ID);

    public void CheckDailyReward()
    {
        if (IsDailyRewardUnlocked())
            Services.DailyReward.Update(_dynamicData.Lifecycle.GameStartDateTime, false);
    }

    /// <summary>Updates what runs in real time, even while a window stops the calendar.</summary>
    public void RealSecondTick()
    {
        if (_dynamicData.Ad.IsAdShows)
            return;
        TryUpdate(Offers.Update, "offers");
        TryUpdate(Services.MoneyGun.Update, "the money gun");
        TryUpdate(Bank.Update, "the bank");
        TryUpdate(Services.AdService.Update, "adverts");
        TryUpdate(Services.Modifiers.Update, "boosts");
        TryUpdate(() => Services.Education.Update(), "courses");
    }

    /// <summary>
    /// One pass of the game loop. Does the first of these things that is due: waits, opens a queued window, handles a death, or lets a day
    /// pass.
    /// </summary>
    private async Task RunPass(CancellationToken life)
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
        _awaited = (task, life);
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

    private void StartSecondTick()
    {
        _realSecondTickDisposable?.Dispose();
        _realSecondTickDisposable = Observable.Interval(TimeSpan.FromSeconds(1)).Subscribe(_ => RealSecondTick());
    }

    /// <summary>Runs an update and logs its failure, so that the other updates still run.</summary>
    private static void TryUpdate(Action update, string what)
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

    /// <summary>Logs an error that probably repeats in every pass. Repetitions are logged less and less often.</summary>
    private static void LogRepeating(Exception e, string doing) =>
        TwLog.ChillLogger.LogExceptionExpOnly(e, $"{doing} ({e.GetType().Name} in {e.TargetSite?.Name})");
}
