using System.Collections;

namespace Tarnwick.Foundation.Routines;

/// <summary>Starts timed routines, and creates the requests that they yield.</summary>
public static partial class TwAsync
{
    public static TimedCoroutinesManager DefaultCoroutineManager => World.Current.Slot<TimedCoroutinesManager>();

    /// <summary>Continues in the same frame if there is time left.</summary>
    public static TimedCoroutine.CallAgainRequest CallAgain(string? message = null) => new(message: message);

    /// <summary>Continues when the action has run on a worker thread. The action must not use the current game.</summary>
    public static TimedCoroutine.CallAgainRequest CallAfter_Thread(Action action, string? message = null) =>
        new(Flow.OnWorker(action), message);

    /// <summary>Runs a timed routine, which is stopped when its component is destroyed.</summary>
    public static Routine StartTimedCoroutine(IEnumerator enumerator, Component owner, Action? onExit = null) =>
        owner.StartRoutine(new TimedCoroutine(enumerator, false, "").GetCoroutine(onExit));

    /// <summary>Runs several timed routines. <see cref="UpdateManagedCoroutines"/> must be called once a frame.</summary>
    public sealed partial class TimedCoroutinesManager
    {
        private readonly List<TimedCoroutine> _enumerators = [];

        private static List<TimedCoroutine> Pool => World.Current.Slot<FinishedRoutines>().List;

        public TimedCoroutine Add(IEnumerator enumerator, Action? onExit = null, Action? onFullyDone = null)
        {
            var routine = TwGeneral.TryTake(Pool, 0) ?? new TimedCoroutine(false, "");
            routine.Reset(enumerator, onExit, onFullyDone);
            _enumerators.Insert(0, routine);
            return routine;
        }

        /// <summary>Lets each routine work for one frame, starting with the one added first.</summary>
        public void UpdateManagedCoroutines()
        {
            if (_enumerators.Count == 0)
                return;

            // The loop uses a copy, since routines may add others.
            foreach (var routine in _enumerators.AsEnumerable().Reverse().ToArray())
            {
                if (routine.MoveNext())
                    continue;
                _enumerators.Remove(routine);
                Pool.Add(routine);
            }
        }

        public int GetActiveCoroutinesCount() => _enumerators.Count;
    }

    private sealed class FinishedRoutines
    {
        public List<TimedCoroutine> List { get; } = [];
    }
}
