namespace Tarnwick.Tests.Support;

/// <summary>Keeps what is logged on this thread until it is disposed.</summary>
public sealed class LogBook : IDisposable
{
    private readonly List<LogEntry> entries = [];

    public LogBook() => Log.Written += entries.Add;

    public IEnumerable<string> All => entries.Select(e => e.Text);

    /// <summary>Texts of errors and exceptions.</summary>
    public IEnumerable<string> Errors => entries.Where(e => e.Level >= LogLevel.Error).Select(e => e.Text);

    public void Dispose() => Log.Written -= entries.Add;
}
