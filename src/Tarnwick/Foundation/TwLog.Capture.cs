/*
 * Reports missing values and collects log entries for a page in the game. LogHandler gives access
 * to the current game's InspectableLogging. Setting its SavingLogs to true subscribes OnWritten to
 * the engine log, which passes entries to HandleLog; that trims the middle of a full list and
 * appends a LogData. The subscription ends when SavingLogs becomes false, when the game quits, or
 * when an entry arrives while another game or none is current.
 */
using System.Diagnostics;
using EngineLog = Tovlin.Engine.Diagnostics.Log;

namespace Tarnwick.Foundation;

public static partial class TwLog
{
    public static InspectableLogging LogHandler => World.Current.Slot<Capture>().Handler;

    /// <summary>
    /// Only builds the text and tests nothing. The type comes from T and not from the object, so it
    /// is known even for null.
    /// </summary>
    public static string IsNull<T>(T? obj, string context) =>
        TwGeneral.F("{1}: {0} is not found", TwGeneral.ToTaviStringType(typeof(T)), context);

    /// <summary>Logs an error if the value is null. Returns whether it is.</summary>
    public static bool IfNull<T>(T? val, string context)
    {
        if (val is null)
            EngineLog.Error(IsNull(val, context));
        return val is null;
    }

    /// <summary>Keeps log entries for a developer page: the first ones, which show how the game started, and the latest ones.</summary>
    public sealed class InspectableLogging(int maxRecords) : ITAVI
    {
        private const int KeptWhenCleared = 5;

        private readonly int _maxLogs = maxRecords;
        private readonly World _world = World.Current;

        private readonly tavi.CollectionInspectorMeta _logMeta =
            new("Logs", showAddButton: false, showEditListButton: false, showCopyPasteOptions: true);

        private bool _subscribedToLogs;
        private bool _subscribedToQuit;

        public List<LogData> logs { get; } = [];

        public bool SavingLogs
        {
            get => _subscribedToLogs;
            set
            {
                // Without this check, setting true twice would subscribe twice and store each
                // entry double.
                if (value == _subscribedToLogs)
                    return;
                _subscribedToLogs = value;
                if (value)
                    EngineLog.Written += OnWritten;
                else
                    EngineLog.Written -= OnWritten;
                // One handler is enough however often saving is switched, since the setter ignores
                // it when saving is already off.
                if (!_subscribedToQuit)
                    _world.Life.Quitting += () => SavingLogs = false;
                _subscribedToQuit = true;
            }
        }

        public void HandleLog(string logString, string stackTrace, LogLevel type)
        {
            // With a limit of 300 the list grows to 301 entries. The next one first removes those
            // at index 150 to 299, which leaves the first 150 and the latest, and then becomes the
            // 152nd.
            if (logs.Count > _maxLogs)
                logs.RemoveRange(_maxLogs / 2, _maxLogs / 2);
            logs.Add(new() { Log = logString, Stack = stackTrace, type = type });
        }

        public void Inspect()
        {
            // A property can't be passed by ref, so a copy is edited and assigned back. The setter
            // ignores an unchanged value.
            var saves = SavingLogs;
            "Save Logs".TaviLabel().ToggleIcon(ref saves);
            SavingLogs = saves;
            if (!_logMeta.IsAnyEntered)
                OfferTools();
            tavi.Nl();
            if (logs.Count == 0)
                "NO LOGS YET".TaviLabel().Nl();
            else
                _logMeta.Edit_List(logs);
        }

        private static void CreateTestLogs()
        {
            EngineLog.Info("Debug Log");
            EngineLog.Warn("Log Warning");
            EngineLog.Error("Log Error");
        }

        private void OfferTools()
        {
            // More than ten entries are required, so the number to remove is positive: 11 entries
            // lose the oldest 6. Test logs are offered only while saving, as they wouldn't reach
            // this list otherwise.
            if (logs.Count > 2 * KeptWhenCleared)
            {
                if ("Clear All But 5".TaviLabel().ClickConfirm("Del Logs"))
                    logs.RemoveRange(0, logs.Count - KeptWhenCleared);
            }
            else if (SavingLogs)
            {
                "Create Test Logs".TaviLabel().Click(CreateTestLogs);
            }
        }

        /// <summary>The log belongs to the thread and may outlast this game, for example if a game ended without quitting.</summary>
        private void OnWritten(LogEntry entry)
        {
            // Without an exception the stack is taken here, leaving out this method and its direct
            // caller.
            if (World.IsRunning && World.Current == _world)
                HandleLog(entry.Text, entry.Exception?.ToString() ?? new StackTrace(skipFrames: 2).ToString(), entry.Level);
            else
                SavingLogs = false;
        }
    }

    [Serializable]
    public sealed class LogData : IGotReadOnlyName, ITAVI, INeedAttention, ISearchable, ITAVI_ListInspect
    {
        public string Log = "";
        public string Stack = "";
        public LogLevel type;

        internal LogData()
        {
        }

        public string GetReadOnlyName() => Log;

        public string? NeedAttention() => type is LogLevel.Information or LogLevel.Warning ? null : type.ToString();

        public IEnumerator<object?> SearchKeywordsEnumerator()
        {
            yield return Log;
        }

        public void InspectInList(ref int edited, int index)
        {
            // The single | makes sure that both controls are drawn; with ||, a click on the first
            // would skip the second.
            if (this.Click_Enter_Attention() | TwGeneral.FirstLine(Log).TaviLabel(tavi.RemainingLength(100)).ClickLabel())
                edited = index;
        }

        public void Inspect()
        {
            "Log:".TaviLabel(50).Write_ForCopy(Log, showCopyButton: true).Nl();
            "Stack: ".TaviLabel().Write_ForCopy_Big(Stack, showCopyButton: true).Nl();
        }
    }

    private sealed class Capture
    {
        public InspectableLogging Handler { get; } = new(300);
    }
}
