using Tovlin.Engine.Diagnostics;

namespace Tovlin.Engine.Services;

public enum CrashKind
{
    AccessViolation = 0,
    FatalError = 1,
    Abort = 2,
}

/// <summary>Tells the maker of crashes, and of what came before them.</summary>
public interface ICrashReports
{
    /// <summary>A line that the report of a later crash will carry.</summary>
    void Note(string line);

    /// <summary>To try the reports out.</summary>
    void ForceCrash(CrashKind kind);
}

/// <summary>The log is the report. There is nothing to try out, so nothing crashes.</summary>
public sealed class LoggedCrashReports : ICrashReports
{
    public void Note(string line) => Log.Info(line);

    public void ForceCrash(CrashKind kind) => Log.Warn($"A crash was asked for: {kind}");
}
