using System.Collections;
using System.Threading;
using R3;

namespace Tovlin.Core.Routines;

/// <summary>A running routine. Disposing it stops the routine; in any case it completes once.</summary>
public sealed class Coro : IDisposable
{
    private const double StepMilliseconds = 10;

    private readonly ReactiveProperty<bool> _completed = new(false);
    private readonly Routine _routine;
    private readonly List<Action> _onComplete = [];

    public Coro(IEnumerator routine) =>
        _routine = World.Current.Routines.Start(RunToItsEnd(routine), onFailed: e => Log.Error(e.Message + "\n" + e.StackTrace));

    public ReadOnlyReactiveProperty<bool> Completed => _completed;

    /// <summary>Calls the action when the routine has ended, or at once if it has already.</summary>
    public void OnCompleted(Action? action)
    {
        if (action is null)
            return;
        if (_completed.Value)
            action();
        else
            _onComplete.Add(action);
    }

    /// <summary>Stops the routine, unless it has ended.</summary>
    public void Complete() => _routine.Stop();

    public void Dispose() => Complete();

    /// <summary>Runs a routine inside an asynchronous method, with a short wait before each step.</summary>
    public static async Task WaitIEnumerator(IEnumerator routine, CancellationTokenSource cancellationSource)
    {
        do
        {
            while (routine.Current is Pause { IsOver: false })
                await Flow.Delay(StepMilliseconds, cancellationSource.Token);
            if (routine.Current is IEnumerator inner)
                await WaitIEnumerator(inner, cancellationSource);
            await Flow.Delay(StepMilliseconds, cancellationSource.Token);
        }
        while (routine.MoveNext());
    }

    /// <summary>Runs the routine. The last block is executed however it ends: by itself, by an error, or stopped.</summary>
    private IEnumerator RunToItsEnd(IEnumerator routine)
    {
        try
        {
            yield return routine;
        }
        finally
        {
            _completed.Value = true;
            _onComplete.ForEach(CallSafely);
        }
    }

    private static void CallSafely(Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            Log.Exception(e, "going on after a routine");
        }
    }
}
