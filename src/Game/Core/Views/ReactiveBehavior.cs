using System.Collections;
using R3;

namespace Tovlin.Core.Views;

/// <summary>The base of parts of the scene that subscribe to others. Everything in <see cref="Collector"/> ends with the part.</summary>
public abstract class ReactiveBehavior : Behaviour
{
    /// <summary>Subscriptions and animations that end with this behaviour, or when this bag is cleared.</summary>
    public readonly CompositeDisposable Collector = [];

    /// <summary>A routine that waits this many seconds of game time and then calls the action. The caller starts it.</summary>
    public static IEnumerator CallWithWait(Action action, float wait)
    {
        yield return Pause.Seconds(wait);
        action();
    }

    public static void StopCoroutine(Routine? routine) => routine?.Stop();

    /// <summary>Calls the action once after this time. The caller makes sure that the timer ends with its owner.</summary>
    public static IDisposable Timer(Action action, TimeSpan span) => Observable.Timer(span).Subscribe(_ => action());

    /// <summary>Calls the action at once and then at intervals. The caller makes sure that the timer ends with its owner.</summary>
    public static IDisposable TimerRepeat(TimeSpan span, Action? action)
    {
        action?.Invoke();
        return Observable.Interval(span).Subscribe(_ => action?.Invoke());
    }

    /// <summary>Calls the action a little more often than every second, so that a countdown never skips one.</summary>
    public static IDisposable TimerRepeatEverySeconds(Action? action) => TimerRepeat(TimeSpan.FromSeconds(0.99), action);

    protected override void OnEnded() => Collector.Dispose();
}
