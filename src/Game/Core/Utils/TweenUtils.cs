using System.Collections;
using System.Numerics;
using System.Threading;

namespace Tovlin.Core.Utils;

/// <summary>Tweens in routines, in flows and in bags, and counters that run from one number to another.</summary>
public static class TweenUtils
{
    /// <summary>A routine that waits while the tween plays. One that was paused is not waited for, and ends here.</summary>
    public static IEnumerator WaitEnd(this Tween? tween)
    {
        yield return Pause.While(() => tween is { IsPlaying: true });
        tween?.Kill();
    }

    /// <summary>The tween is killed when the bag is cleared or disposed.</summary>
    public static T AddTCollector<T>(this T tween, ICollection<IDisposable> collector)
        where T : Tween
    {
        var stop = new DisposableAction(tween.Kill);
        collector.Add(stop);

        // A view that pulses for hours must not keep every pulse.
        return tween.OnKill(() => collector.Remove(stop));
    }

    /// <summary>Succeeds when the tween completes and is cancelled when it is killed before, be it by the token.</summary>
    public static Task AsTask(this Tween tween, CancellationToken token = default)
    {
        if (!tween.IsActive)
            return tween.IsComplete ? Task.CompletedTask : Task.FromCanceled(new(canceled: true));
        var end = new TaskCompletionSource<bool>();
        tween.OnComplete(() => end.TrySetResult(true)).OnKill(() => end.TrySetCanceled());
        if (token.CanBeCanceled)
            tween.OnUpdate(KillIfCancelled);
        return end.Task;

        void KillIfCancelled()
        {
            if (token.IsCancellationRequested)
                tween.Kill();
        }
    }

    public static Tween TweenTo(this float value, float to, float duration, Action<float> setter) =>
        Tween.Value(value, to, duration, setter);

    /// <summary>Numbers on the way are cut, so the last one comes only at the end.</summary>
    public static Tween TweenTo(this int value, int to, float duration, Action<int> setter) => Tween.Value(value, to, duration, setter);

    public static Tween TweenTo(this double value, double to, float duration, Action<double> setter) => Double(value, to, duration, setter);

    public static Tween TweenTo(this Vector2 value, Vector2 to, float duration, Action<Vector2> setter) =>
        Tween.Value(value, to, duration, setter);

    public static Tween Double(double value, double to, float duration, Action<double> setter) => Tween.Value(value, to, duration, setter);
}
