namespace Tovlin.App;

/// <summary>The places of the start-up that are worth timing. Tracing is switched off, so all of this costs nothing.</summary>
public static class StartupTrace
{
    public static bool IsEnabled => false;

    public static void BeginRun(string runId) => _ = runId;

    public static void Mark(string name) => _ = name;

    public static IDisposable Scope(string name)
    {
        _ = name;
        return NoopScope.Instance;
    }

    /// <summary>A step that is awaited, in a scope of its own.</summary>
    public static async Task Traced(string name, Func<Task> step)
    {
        using (Scope(name))
            await step();
    }

    public static void EndRun()
    {
    }

    private sealed class NoopScope : IDisposable
    {
        public static readonly NoopScope Instance = new();

        public void Dispose()
        {
        }
    }
}
