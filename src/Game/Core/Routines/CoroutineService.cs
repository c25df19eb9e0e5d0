using System.Collections;

namespace Tovlin.Core.Routines;

public interface ICoroutineService
{
    Coro Run(IEnumerator routine, Action? onComplete = null);
}

/// <summary>Runs routines that belong to no part of the scene, such as the opening of a view.</summary>
public sealed partial class CoroutineService : ICoroutineService, IService
{
    private readonly LinkedList<Coro> _running = [];

    /// <summary>How many routines are running.</summary>
    public int RunningCount => _running.Count;

    public void Initialize() => Log.Info("Initialize CoroutineService");

    /// <param name="routine">The routine. Its first step runs at once.</param>
    /// <param name="onComplete">Called when the routine has ended, in whatever way.</param>
    public Coro Run(IEnumerator routine, Action? onComplete = null)
    {
        var coro = new Coro(routine);
        _running.AddLast(coro);
        coro.OnCompleted(onComplete);
        coro.OnCompleted(() => RemoveCompleted(coro));
        return coro;
    }

    public void RemoveCompleted(Coro coro) => _running.Remove(coro);
}

public static class CoroUtils
{
    /// <summary>A routine that lasts until all of these have ended.</summary>
    public static IEnumerator WaitComplete(IReadOnlyCollection<Coro> coros)
    {
        if (coros.Count > 0)
            yield return Pause.While(() => coros.Any(coro => !coro.Completed.CurrentValue));
    }
}
