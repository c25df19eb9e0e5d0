namespace Tovlin.Engine.Diagnostics;

public enum LogLevel
{
    Information,
    Warning,
    Error,
    Exception,
}

/// <summary>One line of the log. <paramref name="Context"/> is the scene object that it is about, if any.</summary>
public sealed record LogEntry(LogLevel Level, string Text, Exception? Exception, object? Context);

/// <summary>
/// The log of the running game. Lines go to <see cref="Output"/> and to the listeners of <see cref="Written"/>. Worker threads may write,
/// too.
/// </summary>
public static class Log
{
    [ThreadStatic]
    private static Action<LogEntry>? listeners;

    /// <summary>Whether listeners are being called. Prevents an endless loop when a listener logs something itself.</summary>
    [ThreadStatic]
    private static bool isTelling;

    /// <summary>Writes every line of the process, by default to the error stream. The program replaces it to write a log file.</summary>
    public static Action<LogEntry> Output { get; set; } = WriteToErrorStream;

    /// <summary>Raised for each line that is written on this thread, so each running game gets only its own lines.</summary>
    public static event Action<LogEntry> Written
    {
        add => listeners += value;
        remove => listeners -= value;
    }

    public static void Info(string text, object? context = null) => Write(new(LogLevel.Information, text, null, context));

    public static void Warn(string text, object? context = null) => Write(new(LogLevel.Warning, text, null, context));

    public static void Error(string text, object? context = null) => Write(new(LogLevel.Error, text, null, context));

    /// <summary>Logs an exception. <paramref name="doing"/> tells what was being done when it occurred.</summary>
    public static void Exception(Exception exception, string doing = "", object? context = null)
    {
        var text = doing.Length == 0 ? exception.Message : $"{doing}: {exception.Message}";
        Write(new(LogLevel.Exception, text, exception, context));
    }

    private static void Write(LogEntry entry)
    {
        Output(entry);

        if (isTelling)
            return;
        isTelling = true;
        try
        {
            listeners?.Invoke(entry);
        }
        catch (Exception e)
        {
            Output(new(LogLevel.Exception, $"a log listener failed: {e.Message}", e, null));
        }
        finally
        {
            isTelling = false;
        }
    }

    private static void WriteToErrorStream(LogEntry entry)
    {
        if (entry.Level == LogLevel.Information)
            return;
        try
        {
            Console.Error.WriteLine(Format(entry));
        }
        catch (IOException)
        {
            // The terminal may have been closed while the game is still saving.
        }
    }

    public static string Format(LogEntry entry)
    {
        var mark = entry.Level switch
        {
            LogLevel.Information => "info ",
            LogLevel.Warning => "warn ",
            _ => "ERROR",
        };
        return entry.Exception is null ? $"{mark} {entry.Text}" : $"{mark} {entry.Text}\n{entry.Exception}";
    }
}
