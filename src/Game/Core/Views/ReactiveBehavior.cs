using System.Collections;
using R3;

namespace Tovlin.Core.Views;

/// <summary>A part of the scene that listens to others. Everything in its bag ends with it.</summary>
public abstract class ReactiveBehavior : Behaviour
{
    /// <summary>Subscriptions and motions that end with this behaviour, or when somebody clears the bag.</summary>
    public readonly CompositeDisposable Collector = [];

    /// <summary>A routine that waits so many seconds of game time and then acts. The caller starts it.</summary>
    public static IEnumerator CallWithWait(Action action, float wait)
    {
        yield return Pause.Seconds(wait);
        action();
    }

    public static void StopCoroutine(Routine? routine) => routine?.Stop();

    /// <summary>Acts once. The caller ties the timer to what it belongs to.</summary>
    public static IDisposable Timer(Action action, TimeSpan span) => Observable.Timer(span).Subscribe(_ => action());

    /// <summary>Acts at once and then again and again. The caller ties the timer to what it belongs to.</summary>
    public static IDisposable TimerRepeat(TimeSpan span, Action? action)
    {
        action?.Invoke();
        return Observable.Interval(span).Subscribe(_ => action?.Invoke());
    }

    /// <summary>A little more often than every second, so that a countdown never skips one.</summary>
    public static IDisposable TimerRepeatEverySeconds(Action? action) => TimerRepeat(TimeSpan.FromSeconds(0.99), action);

    protected override void OnEnded() => Collector.Dispose();
}
