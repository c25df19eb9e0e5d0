/*
 * Listens to the log from waking until it ends, and rewrites the label from a short queue at each
 * warning or error.
 */
namespace Tovlin.App.Plugins;

/// <summary>Shows the last warnings and errors on top of the game. A tap clears them.</summary>
public sealed class DeveloperConsole : Behaviour
{
    private const int MostLines = 6;

    public Button Sheet = null!;
    public Label Lines = null!;

    private readonly Queue<string> _lines = new();

    protected override void OnWake()
    {
        Log.Written += Add;
        Sheet.ReBind(() =>
        {
            _lines.Clear();
            Sheet.Deactivate();
        });
    }

    /// <summary>
    /// Without this, the log would go on calling an ended console.
    /// </summary>
    protected override void OnEnded() => Log.Written -= Add;

    private void Add(LogEntry entry)
    {
        if (entry.Level == LogLevel.Information)
            return;
        _lines.Enqueue(entry.Text.Split('\n')[0]);
        // Each call adds one line, so removing one suffices: a seventh pushes out the oldest.
        if (_lines.Count > MostLines)
            _lines.Dequeue();
        Lines.Text = string.Join('\n', _lines);
        Sheet.Activate();
    }
}
