/*
 * StartCheck puts one table cell per frame into a label, and LogTextAfterError reads that label
 * when an error is logged. The label is their only link, so it must still hold the text being
 * drawn.
 */
using System.Collections;

namespace Tovlin.Core.Localization.Tools;

/// <summary>Shows every text of the game for one frame. If drawing it fails, the log has the text after the error.</summary>
[DeveloperEntry]
public sealed class AllTextChecker : Behaviour
{
    private const string Table = $"{PrototypePaths.JsonFolderPath}/{PrototypePaths.LocalizationBasicFile}";

    public string LocalizationPath = "";
    public Label Text = null!;

    [DeveloperEntry]
    public void UpdateAllCharacterTable() => this.StartRoutine(StartCheck());

    protected override void OnWake() => Text ??= Object.Add<Label>();

    protected override void OnEnabled() => Log.Written += LogTextAfterError;

    protected override void OnDisabled() => Log.Written -= LogTextAfterError;

    private IEnumerator StartCheck()
    {
        var rows = LocalizationManager.ReadRows(World.Resources.Text(Table) ?? "[]");
        // The columns include the key, so keys are shown too; a null cell becomes an empty text.
        foreach (var text in rows.SelectMany(row => LocalizationManager.Columns.Select(column => $"{column.GetValue(row)}")))
        {
            Text.Text = text;
            yield return Pause.EndOfFrame;
            Log.Info(Text.Text);
        }
    }

    private void LogTextAfterError(LogEntry entry)
    {
        // Warnings don't pass this test, so the one logged here can't set off another.
        if (entry.Level is LogLevel.Error or LogLevel.Exception)
            Log.Warn(Text.Text);
    }
}
