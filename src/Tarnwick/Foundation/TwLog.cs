using System.Collections.Concurrent;
using System.Numerics;
using EngineLog = Tovlin.Engine.Diagnostics.Log;

namespace Tarnwick.Foundation;

/// <summary>Logging for code that runs often.</summary>
public static partial class TwLog
{
    /// <summary>Returns a message for a switch statement without a case for this value.</summary>
    public static string CaseNotImplemented(object? value) => TwGeneral.F(
        "Case [{0}] for [{1}] is not implemented", TwGeneral.SimplifyTypeName(value?.ToString()),
        TwGeneral.ToTaviStringType(value?.GetType()));

    public static string CaseNotImplemented(object? value, string context) => $"{CaseNotImplemented(value)} for {context}";

    /// <summary>
    /// Limits repeated errors, so that they don't fill the log. An instance is used for one source of messages and reports how many were
    /// left out. The static methods count by key, separately for each game.
    /// </summary>
    public sealed class ChillLogger(string name = "error", bool logInBuild = false) : IGotReadOnlyName
    {
        // The counts of worker threads, which have no current game.
        private static readonly KeyCounts OutsideGames = new();

        private bool _logged;
        private double _lastLogged;
        private int _calls;

        public bool Disabled => TwDebug.IsRelease && !logInBuild;

        private static KeyCounts Counts => World.IsRunning ? World.Current.Slot<KeyCounts>() : OutsideGames;

        public string GetReadOnlyName() => name + (Disabled ? " Disabled" : " Enabled");

        public void Log_Now(string message, bool asError = true, object? target = null)
        {
            if (Disabled)
                return;
            var text = name.Length == 0 ? message : TwGeneral.F("{0}: {1}", name, message);
            if (_calls > 0)
                text += $" [+ {_calls} calls]";
            text += _lastLogged > 0 ? $" [{Time.RealElapsed - _lastLogged} s. later]" : $" [at {Time.RealElapsed}]";
            if (asError)
                EngineLog.Error(text, target.OrNull());
            else
                EngineLog.Info(text, target.OrNull());
            MarkLogged();
        }

        public void Log_Now(Exception exception, object? target = null)
        {
            if (Disabled)
                return;
            EngineLog.Exception(exception, name, target.OrNull());
            MarkLogged();
        }

        /// <summary>Logs a message, unless the last one was logged within this number of seconds.</summary>
        public void Log(string message, double seconds, bool asError = true, object? target = null)
        {
            if (!IsSkipped(seconds))
                Log_Now(message, asError, target);
        }

        public void Log(Exception exception, double seconds, object? target = null)
        {
            if (!IsSkipped(seconds))
                Log_Now(exception, target);
        }

        /// <summary>Logs a message, and then leaves out one call more than this number before the next message.</summary>
        public void Log_Every(int callCount, string message, bool asError = true, object? target = null)
        {
            if (Disabled)
                return;
            if (_logged && _calls <= callCount)
                _calls++;
            else
                Log_Now(message, asError, target);
        }

        public static void LogErrorOnce(string message, string? key, object? target = null) => LogErrorOnce(() => message, key, target);

        public static void LogErrorOnce(Func<string> message, string? key, object? target = null)
        {
            if (HasKey(key, message, target) && Count(Counts.Errors, key!) == 0)
                EngineLog.Error(message(), target.OrNull());
        }

        public static void LogWarningOnce(string message, string? key, object? target = null)
        {
            if (HasKey(key, () => message, target) && Count(Counts.Warnings, key!) == 0)
                EngineLog.Warn(message, target.OrNull());
        }

        /// <summary>Logs the first five calls with a key, and then fewer and fewer.</summary>
        public static void LogErrosExpOnly(Func<string> message, string? key, object? target = null)
        {
            if (!HasKey(key, message, target))
                return;
            var earlier = Count(Counts.Errors, key!);
            if (IsWorthLogging(earlier))
                EngineLog.Error(earlier == 0 ? message() : $"{earlier} times: {message()}", target.OrNull());
        }

        public static void LogExceptionExpOnly(Exception exception, string? key, object? target = null)
        {
            if (string.IsNullOrEmpty(key) || IsWorthLogging(Count(Counts.Errors, key)))
                EngineLog.Exception(exception, key ?? "", target.OrNull());
        }

        private static bool IsWorthLogging(int earlier) => earlier <= 4 || BitOperations.IsPow2(earlier);

        private static bool HasKey(string? key, Func<string> message, object? target)
        {
            if (!string.IsNullOrEmpty(key))
                return true;
            EngineLog.Error("Chill Key is Null: " + message(), target.OrNull());
            return false;
        }

        /// <summary>Counts a call with a key and returns the number of earlier ones.</summary>
        private static int Count(ConcurrentDictionary<string, int> counts, string key) =>
            counts.AddOrUpdate(key, 1, (_, count) => count + 1) - 1;

        /// <summary>Whether a message isn't logged because the last one is at most that old. Counts the skipped messages.</summary>
        private bool IsSkipped(double seconds)
        {
            if (Disabled)
                return true;
            if (!_logged || Time.RealElapsed - _lastLogged > seconds)
                return false;
            _calls++;
            return true;
        }

        private void MarkLogged()
        {
            _calls = 0;
            _logged = true;
            _lastLogged = Time.RealElapsed;
        }

        private sealed class KeyCounts
        {
            public ConcurrentDictionary<string, int> Errors { get; } = new();

            public ConcurrentDictionary<string, int> Warnings { get; } = new();
        }
    }
}
