using System.Threading;
using Tovlin.Engine.Diagnostics;

namespace Tovlin.Engine.Timing;

/// <summary>What awaitable flows wait for. All of it counts the time of the game that runs on this thread.</summary>
public static class Flow
{
    private static FlowScheduler Flows => World.Current.Flows;

    /// <summary>Milliseconds of game time, at least one frame.</summary>
    public static Task Delay(double milliseconds, CancellationToken cancel = default) =>
        Flows.Delay(milliseconds / 1000, false, cancel);

    /// <summary>Milliseconds that pass whatever the time scale is.</summary>
    public static Task RealDelay(double milliseconds, CancellationToken cancel = default) =>
        Flows.Delay(milliseconds / 1000, true, cancel);

    public static Task NextFrame(CancellationToken cancel = default) => Flows.Frames(1, cancel);

    public static Task Frames(int count, CancellationToken cancel = default) => Flows.Frames(count, cancel);

    /// <summary>Tested at once, then once in every frame.</summary>
    public static Task Until(Func<bool> condition, CancellationToken cancel = default) => Flows.Until(condition, cancel);

    public static Task While(Func<bool> condition, CancellationToken cancel = default) => Flows.Until(() => !condition(), cancel);

    /// <summary>After this frame's layout, before it is drawn.</summary>
    public static Task EndOfFrame() => Flows.EndOfFrame.Add();

    public static Task FixedStep() => Flows.FixedStep.Add();

    /// <summary>Works beside the game; the result comes back on the main thread.</summary>
    public static Task<T> OnWorker<T>(Func<T> work) => Flows.OnWorker(work);

    public static Task OnWorker(Action work) => Flows.OnWorker(() =>
    {
        work();
        return true;
    });

    /// <summary>
    /// Runs an action in the next frame. Worker jobs have no current game; they post to the <see cref="FlowScheduler"/> they were given.
    /// </summary>
    public static void Post(Action action) => Flows.Post(action);

    /// <summary>Lets a flow go on by itself. Its error ends in the log; being cancelled is no error.</summary>
    public static void Forget(this Task task, string doing = "a flow that nobody awaits failed") => _ = Watch(task, doing);

    /// <summary>A task and not void: whoever counts the void ones, like a test runner, would wait for flows of an ended game.</summary>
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
