using R3;

namespace Tovlin.Core.Timers;

public interface IDynamicTimer : IDisposable
{
    IFlowObservable Observer { get; }

    /// <summary>The seconds that are left.</summary>
    float CurrentTime { get; }

    void Start(float time, Action? callback, bool ignore_timescale = false);

    /// <summary>
    /// Starts a timer that repeats. Every round takes the whole time, even if the last frame of the round before took too long.
    /// </summary>
    void StartRepeatly(float time, Action? callback, bool ignore_timescale = false);

    void Stop();
}

/// <summary>Counts down frame by frame. It stops while the game's time stands still, even if it counts real time.</summary>
public sealed class DynamicTimer : IDynamicTimer
{
    private readonly FlowObservable _timerObserver = new();
    private Action? _completeCallback;
    private float _maxTimestep;
    private bool _ignoreTimescale;
    private bool _repeatly;
    private IDisposable? _timerStream;

    public DynamicTimer() => _timerObserver.FullInit();

    public IFlowObservable Observer => _timerObserver;

    public float CurrentTime { get; private set; }

    public void Start(float time, Action? callback, bool ignore_timescale = false) => Begin(time, callback, ignore_timescale, false);

    public void StartRepeatly(float time, Action? callback, bool ignore_timescale = false)
    {
        _maxTimestep = time;
        Begin(time, callback, ignore_timescale, true);
    }

    public void Stop()
    {
        _timerStream?.Dispose();
        (_timerStream, CurrentTime) = (null, 0);
    }

    public void Dispose()
    {
        _timerObserver.Dispose();
        _timerStream?.Dispose();
        _timerStream = null;
    }

    private void Begin(float time, Action? callback, bool ignoreTimescale, bool repeatly)
    {
        Stop();
        (CurrentTime, _completeCallback, _ignoreTimescale, _repeatly) = (time, callback, ignoreTimescale, repeatly);
        _timerStream = Observable.EveryUpdate().Subscribe(_ => UpdateStream());
        _timerObserver.OnStart();
    }

    private void UpdateStream()
    {
        if (Time.Scale == 0)
            return;
        CurrentTime -= (float)(_ignoreTimescale ? Time.UnscaledDelta : Time.Delta);
        _timerObserver.OnTick();
        if (CurrentTime > 0 || _timerStream is null)
            return;
        if (!_repeatly)
            Stop();

        // Before the callback, which may start the timer again.
        CurrentTime = _maxTimestep;
        _completeCallback?.Invoke();
        _timerObserver.OnComplete();
    }
}
