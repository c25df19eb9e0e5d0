using System.Collections.Concurrent;
using System.Threading;
using Tovlin.Engine.Diagnostics;

namespace Tovlin.Engine.Timing;

/// <summary>
/// Continues async code on the main thread, at one point of each frame. What is posted before that point runs in the same frame, the rest
/// in the next one. When a wait ends, its code continues at once, so nested async methods lose no frame.
/// </summary>
public sealed class FlowScheduler : SynchronizationContext
{
    private readonly World world;
    private readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> posted = new();
    private readonly Queue<Action> manualJobs = new();
    private readonly int mainThread = Environment.CurrentManagedThreadId;
    private readonly List<FrameWait> waits = [];
    private int runningJobs;

    internal FlowScheduler(World world) => this.world = world;

    /// <summary>The waits that end at the end of the frame, after its layout.</summary>
    public WaitList EndOfFrame { get; } = new();

    /// <summary>The waits that end at the next step of fixed length.</summary>
    public WaitList FixedStep { get; } = new();

    public bool IsMainThread => Environment.CurrentManagedThreadId == mainThread;

    public override void Post(SendOrPostCallback d, object? state) => posted.Enqueue((d, state));

    public override void Send(SendOrPostCallback d, object? state)
    {
        if (!IsMainThread)
            throw new InvalidOperationException("Waiting for the main thread from another one is not supported; post instead.");
        d(state);
    }

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>Runs an action when the main thread next continues async code. May be called from any thread.</summary>
    public void Post(Action action) => Post(static a => ((Action)a!)(), action);

    /// <summary>Returns a task that ends when the condition is true. The condition is checked now, then once in every frame.</summary>
    public Task Until(Func<bool> condition, CancellationToken cancel = default)
    {
        if (cancel.IsCancellationRequested)
            return Task.FromCanceled(cancel);
        return condition() ? Task.CompletedTask : Add(condition, cancel);
    }

    /// <summary>Returns a task that ends in a later frame, when the given game time has passed.</summary>
    public Task Delay(double seconds, bool unscaled = false, CancellationToken cancel = default)
    {
        if (cancel.IsCancellationRequested)
            return Task.FromCanceled(cancel);
        var clock = world.Clock;

        // The tolerance is for rounding errors, which could otherwise cost another frame.
        var end = (unscaled ? clock.UnscaledElapsed : clock.Elapsed) + seconds - 1e-9;
        return Add(unscaled ? () => clock.UnscaledElapsed >= end : () => clock.Elapsed >= end, cancel);
    }

    /// <summary>Returns a task that ends after the given number of frames, at least one.</summary>
    public Task Frames(int count, CancellationToken cancel = default)
    {
        if (cancel.IsCancellationRequested)
            return Task.FromCanceled(cancel);
        var end = world.Clock.Frame + Math.Max(count, 1);
        return Add(() => world.Clock.Frame >= end, cancel);
    }

    /// <summary>
    /// Runs work on a worker thread; all background work goes through here. In a manually stepped game, as in tests, the work is done
    /// within the step instead, so that every run is the same.
    /// </summary>
    public Task<T> OnWorker<T>(Func<T> work)
    {
        if (!world.IsManual)
            return RunCounted(work);
        var done = new TaskCompletionSource<T>();
        manualJobs.Enqueue(() =>
        {
            try
            {
                done.SetResult(work());
            }
            catch (Exception e)
            {
                done.SetException(e);
            }
        });
        return done.Task;
    }

    /// <summary>
    /// Waits for background work to end and lets the code that awaits it continue, while no frames run. Used before closing, so that no
    /// save is cut off.
    /// </summary>
    public void Finish(TimeSpan atMost)
    {
        var end = Environment.TickCount64 + (long)atMost.TotalMilliseconds;
        do
        {
            Step();
            if (runningJobs == 0 && posted.IsEmpty)
                return;
            Thread.Sleep(1);
        }
        while (Environment.TickCount64 < end);
        Log.Warn($"{runningJobs} background jobs did not end in {atMost.TotalSeconds} s");
    }

    /// <summary>Runs what was posted, and continues the code whose waits have ended. Called once a frame.</summary>
    internal void Step()
    {
        var count = posted.Count;
        while (count-- > 0 && posted.TryDequeue(out var item))
            Run(item.Call, item.State);

        // Waits that are added during this loop are first checked in the next frame.
        var waiting = waits.Count;
        for (var i = 0; i < waiting; i++)
            waits[i].TryEnd();
        if (waiting > 0)
            waits.RemoveAll(static w => w.Task.IsCompleted);

        while (manualJobs.TryDequeue(out var job))
            job();
    }

    /// <summary>Runs work on a worker thread and counts it, so that <see cref="Finish"/> can wait for it.</summary>
    private async Task<T> RunCounted<T>(Func<T> work)
    {
        Interlocked.Increment(ref runningJobs);
        try
        {
            return await Task.Run(work);
        }
        finally
        {
            Interlocked.Decrement(ref runningJobs);
        }
    }

    private static void Run(SendOrPostCallback call, object? state)
    {
        try
        {
            call(state);
        }
        catch (Exception e)
        {
            Log.Exception(e, "a flow that nobody awaits failed");
        }
    }

    private Task Add(Func<bool> condition, CancellationToken cancel)
    {
        var wait = new FrameWait(condition, cancel);
        waits.Add(wait);
        return wait.Task;
    }

    private sealed class FrameWait(Func<bool> condition, CancellationToken cancel) : TaskCompletionSource
    {
        public void TryEnd()
        {
            try
            {
                if (cancel.IsCancellationRequested)
                    TrySetCanceled(cancel);
                else if (condition())
                    TrySetResult();
            }
            catch (Exception e)
            {
                TrySetException(e);
            }
        }
    }

    /// <summary>Waits that all end at the same point of the frame.</summary>
    public sealed class WaitList
    {
        private List<TaskCompletionSource> waiting = [];

        public Task Add()
        {
            var wait = new TaskCompletionSource();
            waiting.Add(wait);
            return wait.Task;
        }

        public void Step()
        {
            if (waiting.Count == 0)
                return;
            var ending = waiting;
            waiting = [];
            foreach (var wait in ending)
                wait.SetResult();
        }
    }
}
