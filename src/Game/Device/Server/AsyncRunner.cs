namespace Tovlin.Device.Server;

/// <summary>Runs long work without holding up the frames.</summary>
public sealed class AsyncRunner
{
    private const int FramesBetweenChecks = 10;

    /// <summary>Runs the action on a worker, then the callback on the main thread. If the action fails, so does the task.</summary>
    public async Task Run(Action action, Action? onComplete = null)
    {
        var work = Work(action, onComplete);
        while (!work.IsCompleted)
            await Flow.Frames(FramesBetweenChecks);
        await work;
    }

    private static async Task Work(Action action, Action? onComplete)
    {
        await Flow.OnWorker(action);
        onComplete?.Invoke();
    }
}
