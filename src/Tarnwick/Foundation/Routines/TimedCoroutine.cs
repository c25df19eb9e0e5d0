using System.Collections;

namespace Tarnwick.Foundation.Routines;

/// <summary>
/// Runs a long routine in small parts, so that it doesn't delay frames. All timed routines share a time limit per frame, which is the
/// length of a frame at 60 frames a second. They can be interrupted wherever they yield. Yielding <see cref="TwAsync.CallAgain"/> continues
/// at once if there is time left; a nested routine is started at once; a task is waited for; anything else waits for the next frame. An
/// object can be used again after <see cref="Reset"/>, which allows one new start.
/// </summary>
public partial class TimedCoroutine : IGotName
{
    public const float maxMilisecondsPerFrame = 1000f / 60;

    private readonly bool _logUnoptimizedSections;
    private List<IEnumerator> _enumeratorStack = [];
    private List<Action> _onExit = [];
    private List<Action> _onDoneFully = [];
    private Task? _task;
    private CallAgainRequest? _currentCallAgainRequest;
    private object? _current;
    private TimeSpan _resumedAt;
    private string _state = "";
    private int _runningVersion;
    private int _yields;
    private int _frames;

    /// <summary>Whether a nested routine has just started or ended. The next step then follows without a check of the time.</summary>
    private bool _currentIsUncheck;
    private bool _isStepping;
    private bool _stopAndCancel;

    public TimedCoroutine(bool logUnoptimizedSections, string nameForInspector)
    {
        _logUnoptimizedSections = logUnoptimizedSections;
        NameForInspector = nameForInspector;
    }

    public TimedCoroutine(IEnumerator enumerator, bool logUnoptimizedSections, string nameForInspector)
        : this(logUnoptimizedSections, nameForInspector) => Reset(enumerator, nameForInspector: nameForInspector);

    /// <summary>Whether the routine has reached its end.</summary>
    public bool DoneFully { get; private set; }

    /// <summary>Whether the routine has ended, either at its end or by an error.</summary>
    public bool Exited { get; private set; }

    /// <summary>Raised by each reset and stop. A run with an older version ends without callbacks.</summary>
    public int EnumeratorVersion { get; private set; }

    public string? NameForInspector { get; set; }

    private static Budget Frame => World.Current.Slot<Budget>();

    /// <summary>Replaces the routine by a new one. The callbacks of the old one are removed.</summary>
    public TimedCoroutine Reset(IEnumerator enumerator, Action? onExit = null, Action? onDoneFully = null, string? nameForInspector = null)
    {
        EnumeratorVersion++;
        DoneFully = false;
        Exited = false;
        _onExit = [];
        _onDoneFully = [];
        _task = null;
        _stopAndCancel = false;
        _currentIsUncheck = true;

        // If a routine replaces itself, it is closed as soon as its present step returns.
        if (!_isStepping)
            Close(_enumeratorStack);
        _enumeratorStack = [enumerator];

        var name = tavi.GetNameForInspector(enumerator);
        _state = "Resetting: " + name;
        NameForInspector = string.IsNullOrEmpty(nameForInspector) ? name : nameForInspector;
        TryAdd(onExit, onDoneFully);
        return this;
    }

    /// <param name="onExit">Called when the routine has ended, in whichever way.</param>
    /// <param name="onDoneFully">Called when the routine has reached its end.</param>
    public void TryAdd(Action? onExit, Action? onDoneFully = null)
    {
        if (onExit is not null)
            _onExit.Add(onExit);
        if (onDoneFully is not null)
            _onDoneFully.Add(onDoneFully);
    }

    /// <summary>Stops the present run without callbacks. Starting again continues from here.</summary>
    public void Stop() => EnumeratorVersion++;

    /// <summary>Returns a routine for the frame loop, or to be yielded by another routine.</summary>
    public IEnumerator GetCoroutine(Action? onExit = null, Action? onDoneFully = null)
    {
        if (!TryStart(out var run))
            yield break;
        TryAdd(onExit, onDoneFully);
        try
        {
            while (WorkForOneFrame(run))
                yield return _current;
        }
        finally
        {
            // If this is still the current run and it hasn't ended, the routine that ran it was stopped.
            if (run == EnumeratorVersion && !Exited)
                Close(_enumeratorStack);
        }
    }

    /// <summary>Runs the routine by itself. The task ends with the routine.</summary>
    public async Task StartTask(Action? onExit = null, Action? onDoneFully = null)
    {
        if (!TryStart(out var run))
            return;
        TryAdd(onExit, onDoneFully);
        while (WorkForOneFrame(run))
            await Flow.NextFrame();
    }

    /// <summary>
    /// Works for one frame, for callers that run the routine step by step. If the routine is replaced, the new one continues.
    /// </summary>
    public bool MoveNext() => WorkForOneFrame(run: null);

    protected virtual void OnDone()
    {
        Exited = true;
        DoneFully = !_stopAndCancel;
        if (_stopAndCancel)
            Close(_enumeratorStack);

        // Callbacks may reset this routine. Callbacks that they add belong to the next run.
        var (exitCalls, doneCalls, cancelled) = (_onExit, _onDoneFully, _stopAndCancel);
        _onExit = [];
        _onDoneFully = [];
        foreach (var call in exitCalls)
            Run(call, e => $"Eception in OnExit of TimedEnumerator: {_state}{e}");
        if (cancelled)
        {
            _state = "Stopped and cancelled after " + _state;
            return;
        }

        foreach (var call in doneCalls)
            Run(call, e => $"Exception in OnFully Done {e}");
    }

    private void Run(Action call, Func<Exception, string> describe)
    {
        try
        {
            call();
        }
        catch (Exception e)
        {
            _state = describe(e);
            Log.Error(_state);
            Log.Exception(e, $"ending {NameForInspector}");
        }
    }

    private bool TryStart(out int version)
    {
        version = EnumeratorVersion;
        if (_enumeratorStack.Count == 0 || version == _runningVersion)
        {
            _state = _enumeratorStack.Count == 0 ? "No enumerator" : "This enumerator is already running";
            Log.Error(_state);
            return false;
        }

        _runningVersion = version;
        _state = "Starting";
        return true;
    }

    /// <summary>
    /// Works for one frame. Returns true if there is more to do, and false if the routine has ended or another run has replaced this one.
    /// </summary>
    /// <param name="run">The version that was started; null continues with any version.</param>
    private bool WorkForOneFrame(int? run)
    {
        ResetTimer();
        while (run is null || run == EnumeratorVersion)
        {
            if (!Step())
            {
                OnDone();
                return false;
            }

            if (NeedToStopInternalYielding())
                return true;
        }

        return false;
    }

    /// <summary>Runs one step. Returns true until the routine ends.</summary>
    private bool Step()
    {
        if (_stopAndCancel)
            return false;
        _currentCallAgainRequest = null;
        if (_task is { IsCompleted: false })
            return true;
        _task = null;

        var steps = _enumeratorStack;
        var top = steps[^1];
        try
        {
            _isStepping = true;
            var hasNext = top.MoveNext();
            if (steps != _enumeratorStack)
                Close(steps);
            else if (hasNext)
                Process(top.Current, top);
            else if (steps.Count == 1)
                return false;
            else
                LeaveNested();
            return true;
        }
        catch (Exception e)
        {
            _state = TwGeneral.F("Error after {0}: {1}", _state, e.ToString());
            Log.Error("Managed Exception in Timed Enumerator: " + _state);
            Log.Exception(e, $"running {NameForInspector}");
            if (steps != _enumeratorStack)
            {
                Close(steps);
                return true;
            }

            _task = null;
            _stopAndCancel = true;
            return false;
        }
        finally
        {
            _isStepping = false;
        }
    }

    private void Process(object? value, IEnumerator top)
    {
        var wasUncheck = _currentIsUncheck;
        _currentIsUncheck = false;
        _yields++;
        _current = value;
        switch (value)
        {
            case IEnumerator nested when !(wasUncheck && nested == top):
                _enumeratorStack.Add(nested);
                _current = null;
                _currentIsUncheck = true;
                break;
            case string text:
                _state = text;
                break;
            case CallAgainRequest request:
                _currentCallAgainRequest = request;
                _state = request.Message ?? _state;
                _task = request.Task;
                _current = null;
                break;
            case Task awaited:
                _task = awaited;
                _current = null;
                break;
        }
    }

    private void LeaveNested()
    {
        TwGeneral.RemoveLast(_enumeratorStack);
        _currentIsUncheck = true;
    }

    /// <summary>Closes an abandoned routine, inner routines first, so that their finally blocks run.</summary>
    private void Close(List<IEnumerator> steps)
    {
        for (var i = steps.Count - 1; i >= 0; i--)
        {
            try
            {
                (steps[i] as IDisposable)?.Dispose();
            }
            catch (Exception e)
            {
                Log.Exception(e, $"giving up {NameForInspector}");
            }
        }
    }

    private bool NeedToStopInternalYielding()
    {
        if (_currentIsUncheck)
            return false;
        var frame = Frame;
        var elapsed = (long)(World.Current.Clock.Device.Uptime - _resumedAt).TotalMilliseconds;
        if (_currentCallAgainRequest is not null && frame.TotalTimeUsedThisFrame + elapsed <= maxMilisecondsPerFrame)
            return false;
        frame.TotalTimeUsedThisFrame += elapsed;
        _frames++;
        if (_logUnoptimizedSections && elapsed > 33 && TwDebug.ShowDebugOptions)
            Log.Info(TwGeneral.F("{0} Needs x{1} segmentation", _state, $"{elapsed / maxMilisecondsPerFrame:0.0}"));
        return true;
    }

    private void ResetTimer()
    {
        var clock = World.Current.Clock;
        _resumedAt = clock.Device.Uptime;
        var frame = Frame;
        if (frame.FrameIndex == clock.Frame)
            return;
        frame.FrameIndex = clock.Frame;
        frame.TotalTimeUsedThisFrame = 0;
    }

    /// <summary>Yielded to continue in the same frame, or after a task if there is one.</summary>
    public sealed class CallAgainRequest(Task? task = null, string? message = null)
    {
        public Task? Task { get; } = task;

        public string? Message { get; } = message;
    }

    /// <summary>The milliseconds that all timed routines have used in a frame.</summary>
    private sealed class Budget
    {
        public long FrameIndex { get; set; } = -1;

        public float TotalTimeUsedThisFrame { get; set; }
    }
}
