namespace Tovlin.Device.Server;

/// <summary>Does long work beside the frames.</summary>
public sealed class AsyncRunner
{
    private const int FramesBetweenLooks = 10;

    /// <summary>The callback runs on the main thread. Work that fails fails the task.</summary>
    public async Task Run(Action action, Action? onComplete = null)
    {
        var work = Work(action, onComplete);
        while (!work.IsCompleted)
            await Flow.Frames(FramesBetweenLooks);
        await work;
    }

    private static async Task Work(Action action, Action? onComplete)
    {
        await Flow.OnWorker(action);
        onComplete?.Invoke();
    }
}
