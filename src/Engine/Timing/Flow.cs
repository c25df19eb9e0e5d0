using System.Threading;
using Tovlin.Engine.Diagnostics;

namespace Tovlin.Engine.Timing;

/// <summary>The waits of async code, in the time of the game that runs on this thread.</summary>
public static class Flow
{
    private static FlowScheduler Flows => World.Current.Flows;

    /// <summary>Waits for milliseconds of game time, at least one frame.</summary>
    public static Task Delay(double milliseconds, CancellationToken cancel = default) =>
        Flows.Delay(milliseconds / 1000, false, cancel);

    /// <summary>Waits for milliseconds regardless of the time scale.</summary>
    public static Task RealDelay(double milliseconds, CancellationToken cancel = default) =>
        Flows.Delay(milliseconds / 1000, true, cancel);

    public static Task NextFrame(CancellationToken cancel = default) => Flows.Frames(1, cancel);

    public static Task Frames(int count, CancellationToken cancel = default) => Flows.Frames(count, cancel);

    /// <summary>Waits until the condition is true. It is checked at once, then once in every frame.</summary>
    public static Task Until(Func<bool> condition, CancellationToken cancel = default) => Flows.Until(condition, cancel);

    public static Task While(Func<bool> condition, CancellationToken cancel = default) => Flows.Until(() => !condition(), cancel);

    /// <summary>Waits until this frame's layout is done, before the frame is drawn.</summary>
    public static Task EndOfFrame() => Flows.EndOfFrame.Add();

    public static Task FixedStep() => Flows.FixedStep.Add();

    /// <summary>Runs work on a worker thread. The result arrives on the main thread.</summary>
    public static Task<T> OnWorker<T>(Func<T> work) => Flows.OnWorker(work);

    public static Task OnWorker(Action work) => Flows.OnWorker(() =>
    {
        work();
        return true;
    });

    /// <summary>
    /// Runs an action in the next frame. Worker threads have no current game and can't use this; they post to the
    /// <see cref="FlowScheduler"/> that they were given.
    /// </summary>
    public static void Post(Action action) => Flows.Post(action);

    /// <summary>Lets a task run without awaiting it. Its error is logged; cancelling it is no error.</summary>
    public static void Forget(this Task task, string doing = "a flow that nobody awaits failed") => _ = Watch(task, doing);

    /// <summary>
    /// Returns a task, not void: a test runner waits for async void methods, and would wait for those of a game that has ended.
    /// </summary>
    private static async Task Watch(Task task, string doing)
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException)
        {
        }
        catch (Exception e)
        {
            Log.Exception(e, doing);
        }
    }
}
