using System.Collections;
using R3;

namespace Tovlin.Core.Routines;

/// <summary>A running routine. Disposing it stops the routine; in any case it completes once.</summary>
public sealed class Coro : IDisposable
{
    private readonly ReactiveProperty<bool> _completed = new(false);
    private readonly Routine _routine;
    private readonly List<Action> _onComplete = [];

    internal Coro(IEnumerator routine) => _routine = World.Current.Routines.Start(RunToItsEnd(routine));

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

    public void Dispose() => _routine.Stop();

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
