namespace Tovlin.App;

/// <summary>For developers, by hand: shows in the log when the failure of a task is heard of, and when it is not.</summary>
[DeveloperEntry]
public sealed class TestsRoot
{
    public Queue<Task> Tasks { get; } = new();

    public static async Task InValidTaskAfterAwait()
    {
        await Flow.Delay(200);
        throw new InvalidOperationException("bla bla after await");
    }

    public static async Task InValidTaskBeforeAwait()
    {
        Fail("before await bla bla");
        await Flow.Delay(200);
    }

    /// <summary>Fails its caller: there never is a task.</summary>
    public static Task InValidTaskSyncException()
    {
        for (var i = 0; i < 1000; i++)
            Log.Warn("...");
        throw new InvalidOperationException("Load ERROR bla bla");
    }

    /// <summary>A failure that is only made is heard by nobody.</summary>
    public static Task InValidTaskImmediate()
    {
        _ = new InvalidOperationException("bla bla bla");
        return Task.CompletedTask;
    }

    /// <summary>A task fails while it waits in the queue; that comes out only when it is awaited.</summary>
    [DeveloperEntry]
    public async Task Run()
    {
        await Attempt(() =>
        {
            PrepareQueue();
            return Flow.Delay(400);
        });
        await Attempt(async () =>
        {
            await Tasks.Dequeue();
            await Flow.Delay(200);
        });
        Log.Info("DONE");
    }

    public void PrepareQueue() => Tasks.Enqueue(InValidTaskAfterAwait());

    private static void Fail(string text) => throw new InvalidOperationException(text);

    private static async Task Attempt(Func<Task> step)
    {
        try
        {
            Log.Info("START");
            await Flow.Delay(200);
            await step();
            Log.Info("OK");
        }
        catch (Exception e)
        {
            Log.Error($"exception {e}");
        }
    }
}
