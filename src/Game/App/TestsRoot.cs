namespace Tovlin.App;

/// <summary>For developers: shows in the log which failures of tasks are reported, and when.</summary>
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

    /// <summary>Throws before there is a task, so the caller fails.</summary>
    public static Task InValidTaskSyncException()
    {
        for (var i = 0; i < 1000; i++)
            Log.Warn("...");
        throw new InvalidOperationException("Load ERROR bla bla");
    }

    /// <summary>Makes an exception without throwing it, so nothing is reported.</summary>
    public static Task InValidTaskImmediate()
    {
        _ = new InvalidOperationException("bla bla bla");
        return Task.CompletedTask;
    }

    /// <summary>Lets a task fail while it waits in the queue. Its failure appears only when the task is awaited.</summary>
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
