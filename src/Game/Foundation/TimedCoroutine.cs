using System.Collections;
using Tovlin.Engine;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Timing;
using Tovlin.Inspector;

namespace Tovlin.Foundation;

/// <summary>
/// Works through a routine without holding up the frame: all timed routines together get one frame's time at 60 a second.
/// The routine says where it may be cut. Yielding <see cref="TwAsync.CallAgain"/> goes on at once while there is time left, a
/// nested routine is entered at once, a task is waited for, and everything else waits for the next frame.
/// Can be used again after <see cref="Reset"/>; each reset allows one start.
/// </summary>
public partial class TimedCoroutine : IGotName
{
    public const float maxMilisecondsPerFrame = 1000f / 60;

    private readonly bool logUnoptimizedSections;
    private List<IEnumerator> enumeratorStack = [];
    private List<Action> onExitCalls = [];
    private List<Action> onDoneFullyCalls = [];
    private Task? task;
    private CallAgainRequest? currentCallAgainRequest;
    private object? current;
    private TimeSpan resumedAt;
    private string state = "";
    private int runningVersion;
    private int yields;
    private int frames;

    /// <summary>A nested routine was just entered or left, so the next step follows without a look at the clock.</summary>
    private bool currentIsUncheck;
    private bool isStepping;
    private bool stopAndCancel;

    public TimedCoroutine(bool logUnoptimizedSections, string nameForInspector)
    {
        this.logUnoptimizedSections = logUnoptimizedSections;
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
        onExitCalls = [];
        onDoneFullyCalls = [];
        task = null;
        stopAndCancel = false;
        currentIsUncheck = true;

        // A routine that puts another one into its own place is closed when its step returns.
        if (!isStepping)
            Close(enumeratorStack);
        enumeratorStack = [enumerator];

        var name = tavi.GetNameForInspector(enumerator);
        state = "Resetting: " + name;
        NameForInspector = string.IsNullOrEmpty(nameForInspector) ? name : nameForInspector;
        TryAdd(onExit, onDoneFully);
        return this;
    }

    /// <param name="onExit">Called when the routine has ended in any way.</param>
    /// <param name="onDoneFully">Called when it has come to its end by itself.</param>
    public void TryAdd(Action? onExit, Action? onDoneFully = null)
    {
        if (onExit is not null)
            onExitCalls.Add(onExit);
        if (onDoneFully is not null)
            onDoneFullyCalls.Add(onDoneFully);
    }

    /// <summary>Lets go of the run, without callbacks. A new start goes on where this one stopped.</summary>
    public void Stop() => EnumeratorVersion++;

    /// <summary>The routine for the frame loop, or for another routine to yield.</summary>
    public IEnumerator GetCoroutine(Action? onExit = null, Action? onDoneFully = null)
    {
        if (!TryStart(out var version))
            yield break;
        TryAdd(onExit, onDoneFully);
        try
        {
            while (Step())
            {
                if (NeedToStopInternalYielding())
                {
                    yield return current;
                    ResetTimer();
                }

                if (version != EnumeratorVersion)
                    yield break;
            }

            OnDone();
        }
        finally
        {
            // Still the same run and not ended: whoever drove it has gone.
            if (version == EnumeratorVersion && !Exited)
                Close(enumeratorStack);
        }
    }

    /// <summary>Runs by itself; the task ends with the routine.</summary>
    public async Task StartTask(Action? onExit = null, Action? onDoneFully = null)
    {
        if (!TryStart(out var version))
            return;
        TryAdd(onExit, onDoneFully);
        while (Step())
        {
            if (NeedToStopInternalYielding())
            {
                await Flow.NextFrame();
                ResetTimer();
            }

            if (version != EnumeratorVersion)
                return;
        }

        OnDone();
    }

    /// <summary>Works for one frame; for whoever steps the routine by hand. False when it has ended.</summary>
    public bool MoveNext()
    {
        ResetTimer();
        while (Step())
        {
            if (NeedToStopInternalYielding())
                return true;
        }

        OnDone();
        return false;
    }

    protected virtual void OnDone()
    {
        Exited = true;
        DoneFully = !stopAndCancel;
        if (stopAndCancel)
            Close(enumeratorStack);

        // Callbacks may reset this routine; what they add belongs to the next run.
        var (exitCalls, doneCalls, cancelled) = (onExitCalls, onDoneFullyCalls, stopAndCancel);
        onExitCalls = [];
        onDoneFullyCalls = [];
        foreach (var call in exitCalls)
            Run(call, e => $"Eception in OnExit of TimedEnumerator: {state}{e}");
        if (cancelled)
        {
            state = "Stopped and cancelled after " + state;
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
            state = tell(e);
            Log.Error(state);
            Log.Exception(e, $"ending {NameForInspector}");
        }
    }

    private bool TryStart(out int version)
    {
        version = EnumeratorVersion;
        if (enumeratorStack.Count == 0 || version == runningVersion)
        {
            state = enumeratorStack.Count == 0 ? "No enumerator" : "This enumerator is already running";
            Log.Error(state);
            return false;
        }

        runningVersion = version;
        ResetTimer();
        state = "Starting";
        return true;
    }

    /// <summary>True while the routine goes on.</summary>
    private bool Step()
    {
        if (stopAndCancel)
            return false;
        currentCallAgainRequest = null;
        if (task is { IsCompleted: false })
            return true;
        task = null;

        var steps = enumeratorStack;
        var top = steps[^1];
        try
        {
            isStepping = true;
            var hasNext = top.MoveNext();
            if (steps != enumeratorStack)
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
            state = TwGeneral.F("Error after {0}: {1}", state, e.ToString());
            Log.Error("Managed Exception in Timed Enumerator: " + state);
            Log.Exception(e, $"running {NameForInspector}");
            if (steps != enumeratorStack)
            {
                Close(steps);
                return true;
            }

            task = null;
            stopAndCancel = true;
            return false;
        }
        finally
        {
            isStepping = false;
        }
    }

    private void Process(object? value, IEnumerator top)
    {
        var wasUncheck = currentIsUncheck;
        currentIsUncheck = false;
        yields++;
        current = value;
        switch (value)
        {
            case IEnumerator nested when !(wasUncheck && nested == top):
                enumeratorStack.Add(nested);
                current = null;
                currentIsUncheck = true;
                break;
            case string text:
                state = text;
                break;
            case CallAgainRequest request:
                currentCallAgainRequest = request;
                state = request.Message ?? state;
                task = request.Task;
                current = null;
                break;
            case Task awaited:
                task = awaited;
                current = null;
                break;
        }
    }

    private void LeaveNested()
    {
        TwGeneral.RemoveLast(enumeratorStack);
        currentIsUncheck = true;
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
        if (currentIsUncheck)
            return false;
        var frame = Frame;
        var elapsed = (long)(World.Current.Clock.Device.Uptime - resumedAt).TotalMilliseconds;
        if (currentCallAgainRequest is not null && frame.TotalTimeUsed + elapsed <= maxMilisecondsPerFrame)
            return false;
        frame.TotalTimeUsed += elapsed;
        frames++;
        if (logUnoptimizedSections && elapsed > 33 && TwDebug.ShowDebugOptions)
            Log.Info(TwGeneral.F("{0} Needs x{1} segmentation", state, $"{elapsed / maxMilisecondsPerFrame:0.0}"));
        return true;
    }

    private void ResetTimer()
    {
        var clock = World.Current.Clock;
        resumedAt = clock.Device.Uptime;
        var frame = Frame;
        if (frame.Index == clock.Frame)
            return;
        frame.Index = clock.Frame;
        frame.TotalTimeUsed = 0;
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
        public long Index { get; set; } = -1;

        public float TotalTimeUsed { get; set; }
    }
}
