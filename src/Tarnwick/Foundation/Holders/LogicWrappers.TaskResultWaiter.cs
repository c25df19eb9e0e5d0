/*
 * Polls a task instead of awaiting it. TryGetValue collects the result once the task has finished,
 * then drops the task and keeps the result until Set replaces both. Status and GetStatusEnum go
 * through TryGetValue, so reading them can also collect the result or throw the task's error.
 */
using System.Diagnostics.CodeAnalysis;

namespace Tarnwick.Foundation.Holders;

public partial class LogicWrappers
{
    /// <summary>Waits for a task and stores its result.</summary>
    public sealed partial class TaskResultWaiter<T> : IGotName, IGotReadOnlyName
    {
        private Task<T>? _task;
        private T? _result;
        private bool _hasResult;

        public TaskResultWaiter(string name) => NameForInspector = name;

        public TaskResultWaiter(Task<T> task, string? name = null) => Set(task, name);

        public enum StatusEnum
        {
            Ready,
            NotStarted,
            Yielding,
            Other,
        }

        public string? NameForInspector { get; set; }

        /// <summary>
        /// Only looks at the task, so unlike Status it neither collects the result nor throws.
        /// </summary>
        public bool IsRunning => _task is { IsCompleted: false };

        /// <summary>The state in one word. For an unusual state, it is the task's own description.</summary>
        public string Status => GetStatusEnum() is var status && status == StatusEnum.Other ? _task!.Status.ToString() : status.ToString();

        public void Set(Task<T> task, string? name = null)
        {
            _result = default;
            _hasResult = false;
            _task = task;
            NameForInspector =
                string.IsNullOrEmpty(name) ? TwGeneral.AddSpacesInsteadOfCapitals(TwGeneral.ToTaviStringType(typeof(T))) : name;
        }

        /// <summary>Returns true if the task has a result. If it has failed, its error is thrown once.</summary>
        public bool TryGetValue([NotNullWhen(true)] out T? val)
        {
            if (_task is { IsCompleted: true } done)
            {
                // Dropped before GetResult, which throws if the task failed or was cancelled. The
                // next call then returns false instead of throwing again, and the status becomes
                // NotStarted.
                _task = null;
                _result = done.GetAwaiter().GetResult();
                // A null result counts as none, which keeps the promise that val isn't null when
                // true is returned.
                _hasResult = _result is not null;
            }

            val = _result;
            return _hasResult;
        }

        /// <summary>
        /// Tasks of async methods are WaitingForActivation while they run, hence Yielding. One
        /// started with Task.Run is usually WaitingToRun or Running, which gives Other.
        /// </summary>
        public StatusEnum GetStatusEnum() => TryGetValue(out _)
            ? StatusEnum.Ready
            : _task?.Status switch
            {
                null => StatusEnum.NotStarted,
                TaskStatus.WaitingForActivation => StatusEnum.Yielding,
                _ => StatusEnum.Other,
            };

        public string GetReadOnlyName() =>
            string.IsNullOrEmpty(NameForInspector) ? TwGeneral.ToTaviStringType(typeof(T)) : NameForInspector;
    }
}
