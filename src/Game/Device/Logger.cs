using R3;

namespace Tovlin.Device;

/// <summary>Writes the game's own messages into the log, and publishes them as a stream.</summary>
public static class Logger
{
    private const string Name = "Game";

    /// <summary>Publishes each message as it is written.</summary>
    public static Observable<Entry> Entries => Stream;

    private static Subject<Entry> Stream => World.Current.Slot<Subject<Entry>>();

    public static void LogError(object? message)
    {
        Log.Error($"{message}");
        Publish($"{message}", LogLevel.Error);
    }

    public static void LogWarning(object? message)
    {
        Log.Warn($"{message}");
        Publish($"{message}", LogLevel.Warning);
    }

    /// <param name="exception">What went wrong.</param>
    /// <param name="doing">What was being done.</param>
    public static void LogException(Exception exception, string doing = "")
    {
        Log.Exception(exception, doing);
        Publish(exception.ToString(), LogLevel.Exception, exception);
    }

    private static void Publish(string message, LogLevel level, Exception? exception = null) =>
        Stream.OnNext(new(Name, level, Time.LocalNow, message, exception));

    public sealed record Entry(string LoggerName, LogLevel Level, DateTime Timestamp, string Message, Exception? Exception);
}
