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

    /// <summary>Acts when the routine has ended, or at once when it has already.</summary>
    public void OnCompleted(Action? action)
    {
        if (action is null)
            return;
        if (_completed.Value)
            action();
        else
            _onComplete.Add(action);
    }

    /// <summary>Ends it now, unless it has ended.</summary>
    public void Complete() => _routine.Stop();

    public void Dispose() => Complete();

    /// <summary>Drives a routine from a flow instead, with a short wait before each step.</summary>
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

    /// <summary>The last block runs however the routine ends: by itself, by an error, or stopped.</summary>
    private IEnumerator RunToItsEnd(IEnumerator routine)
    {
        try
        {
            yield return routine;
        }
        finally
        {
            _completed.Value = true;
            _onComplete.ForEach(Tell);
        }
    }

    private static void Tell(Action action)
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
