using System.Collections;

namespace Tarnwick.Foundation.Routines;

/// <summary>
/// Works through a routine without holding up the frame: all timed routines together get one frame's time at 60 a second.
/// The routine says where it may be cut. Yielding <see cref="TwAsync.CallAgain"/> goes on at once while there is time left, a
/// nested routine is entered at once, a task is waited for, and everything else waits for the next frame.
/// Can be used again after <see cref="Reset"/>; each reset allows one start.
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

    /// <summary>A nested routine was just entered or left, so the next step follows without a look at the clock.</summary>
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

    /// <summary>The routine came to its end by itself.</summary>
    public bool DoneFully { get; private set; }

    /// <summary>The routine has ended, by itself or by an error.</summary>
    public bool Exited { get; private set; }

    /// <summary>Grows with every reset and stop; a run that belongs to an older one ends in silence.</summary>
    public int EnumeratorVersion { get; private set; }

    public string? NameForInspector { get; set; }

    private static Budget Frame => World.Current.Slot<Budget>();

    /// <summary>Puts a new routine in place of the old one, whose callbacks are forgotten.</summary>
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

        // A routine that puts another one into its own place is closed when its step returns.
        if (!_isStepping)
            Close(_enumeratorStack);
        _enumeratorStack = [enumerator];

        var name = tavi.GetNameForInspector(enumerator);
        _state = "Resetting: " + name;
        NameForInspector = string.IsNullOrEmpty(nameForInspector) ? name : nameForInspector;
        TryAdd(onExit, onDoneFully);
        return this;
    }

    /// <param name="onExit">Called when the routine has ended in any way.</param>
    /// <param name="onDoneFully">Called when it has come to its end by itself.</param>
    public void TryAdd(Action? onExit, Action? onDoneFully = null)
    {
        if (onExit is not null)
            _onExit.Add(onExit);
        if (onDoneFully is not null)
            _onDoneFully.Add(onDoneFully);
    }

    /// <summary>Lets go of the run, without callbacks. A new start goes on where this one stopped.</summary>
    public void Stop() => EnumeratorVersion++;

    /// <summary>The routine for the frame loop, or for another routine to yield.</summary>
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
            // Still the same run and not ended: whoever drove it has gone.
            if (run == EnumeratorVersion && !Exited)
                Close(_enumeratorStack);
        }
    }

    /// <summary>Runs by itself; the task ends with the routine.</summary>
    public async Task StartTask(Action? onExit = null, Action? onDoneFully = null)
    {
        if (!TryStart(out var run))
            return;
        TryAdd(onExit, onDoneFully);
        while (WorkForOneFrame(run))
            await Flow.NextFrame();
    }

    /// <summary>Works for one frame; for whoever steps the routine by hand, and goes on with what is put in its place.</summary>
    public bool MoveNext() => WorkForOneFrame(run: null);

    protected virtual void OnDone()
    {
        Exited = true;
        DoneFully = !_stopAndCancel;
        if (_stopAndCancel)
            Close(_enumeratorStack);

        // Callbacks may reset this routine; what they add belongs to the next run.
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

    private void Run(Action call, Func<Exception, string> tell)
    {
        try
        {
            call();
        }
        catch (Exception e)
        {
            _state = tell(e);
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

    /// <summary>True when there is more to do in the next frame; false when the routine has ended or was taken from this run.</summary>
    /// <param name="run">The version that was started, or null to go on with any.</param>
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

    /// <summary>True while the routine goes on.</summary>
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

    /// <summary>Lets an abandoned routine run its last blocks, innermost first, so that it gives back what it holds.</summary>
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

    /// <summary>Asks to go on in the same frame, after a task when there is one.</summary>
    public sealed class CallAgainRequest(Task? task = null, string? message = null)
    {
        public Task? Task { get; } = task;

        public string? Message { get; } = message;
    }

    /// <summary>Milliseconds that timed routines have used in a frame.</summary>
    private sealed class Budget
    {
        public long FrameIndex { get; set; } = -1;

        public float TotalTimeUsedThisFrame { get; set; }
    }
}
