using System.Threading;
using Tovlin.Engine.Diagnostics;

namespace Tovlin.Desktop;

/// <summary>
/// Writes the log into a file beside the saved life, and errors to the terminal, too. Warnings go there only if there is no file. The log
/// of the run before is kept.
/// </summary>
internal sealed class LogFile : IDisposable
{
    private readonly Lock gate = new();
    private readonly Action<LogEntry> terminal = Log.Output;
    private StreamWriter? writer;

    public LogFile(string folder)
    {
        Path = System.IO.Path.Combine(folder, "tovlin.log");
        try
        {
            Directory.CreateDirectory(folder);
            if (File.Exists(Path))
                File.Move(Path, Path + ".before", overwrite: true);
            writer = new StreamWriter(Path) { AutoFlush = true };
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"No log can be written to {Path}: {e.Message}");
        }

        Log.Output = Write;
    }

    public string Path { get; }

    public void Dispose()
    {
        Log.Output = terminal;
        lock (gate)
            writer?.Dispose();
    }

    private void Write(LogEntry entry)
    {
        if (entry.Level >= LogLevel.Error || writer is null)
            terminal(entry);
        lock (gate)
        {
            try
            {
                writer?.WriteLine($"{DateTime.Now:HH:mm:ss.fff} {Log.Format(entry)}");
            }
            catch (IOException)
            {
                // If the disk is full, the log ends, but the game goes on.
                writer = null;
            }
        }
    }
}
