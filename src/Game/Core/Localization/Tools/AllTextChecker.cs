using System.Collections;

namespace Tovlin.Core.Localization.Tools;

/// <summary>Shows every text of the game for one frame, so that an error in drawing it is followed by the text itself.</summary>
[DeveloperEntry]
public sealed class AllTextChecker : Behaviour
{
    private const string Table = $"{PrototypePaths.JsonFolderPath}/{PrototypePaths.LocalizationBasicFile}";

    public string LocalizationPath = "";
    public Label Text = null!;

    [DeveloperEntry]
    public void UpdateAllCharacterTable() => this.StartRoutine(StartCheck());

    protected override void OnWake() => Text ??= Object.Add<Label>();

    protected override void OnEnabled() => Log.Written += NameCulprit;

    protected override void OnDisabled() => Log.Written -= NameCulprit;

    private IEnumerator StartCheck()
    {
        var rows = LocalizationManager.ReadRows(World.Resources.Text(Table) ?? "[]");
        foreach (var text in rows.SelectMany(row => LocalizationManager.Columns.Select(column => $"{column.GetValue(row)}")))
        {
            Text.Text = text;
            yield return Pause.EndOfFrame;
            Log.Info(Text.Text);
        }
    }

    private void NameCulprit(LogEntry entry)
    {
        if (entry.Level is LogLevel.Error or LogLevel.Exception)
            Log.Warn(Text.Text);
    }
}
