namespace Tovlin.App;

/// <summary>Measures the steps of the start-up. Tracing is switched off, so these calls do nothing.</summary>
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

    /// <summary>Runs a step in a scope of its own.</summary>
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
