using Tovlin.Engine.Diagnostics;

namespace Tovlin.Engine.Services;

public enum CrashKind
{
    AccessViolation = 0,
    FatalError = 1,
    Abort = 2,
}

/// <summary>Reports crashes to the developers, with notes of what happened before.</summary>
public interface ICrashReports
{
    /// <summary>Adds a line to the report of a later crash.</summary>
    void Note(string line);

    /// <summary>Crashes the game on purpose, to test the reports.</summary>
    void ForceCrash(CrashKind kind);
}

/// <summary>
/// Writes notes to the log and sends no reports. <see cref="ForceCrash"/> crashes nothing, since there are no reports to test.
/// </summary>
public sealed class LoggedCrashReports : ICrashReports
{
    public void Note(string line) => Log.Info(line);

    public void ForceCrash(CrashKind kind) => Log.Warn($"A crash was asked for: {kind}");
}
