using System.Collections;
using System.Numerics;
using System.Threading;

namespace Tovlin.Core.Utils;

/// <summary>Waits for tweens, ends them together with a bag, and lets numbers run from one value to another.</summary>
public static class TweenUtils
{
    /// <summary>A routine that waits while the tween plays, and then stops it. A paused tween is stopped at once.</summary>
    public static IEnumerator WaitEnd(this Tween? tween)
    {
        yield return Pause.While(() => tween is { IsPlaying: true });
        tween?.Kill();
    }

    /// <summary>Stops the tween when the bag is cleared or disposed.</summary>
    public static T AddTCollector<T>(this T tween, ICollection<IDisposable> collector)
        where T : Tween
    {
        var stop = new DisposableAction(tween.Kill);
        collector.Add(stop);

        // A view that pulses for hours would otherwise fill the bag with ended tweens.
        return tween.OnKill(() => collector.Remove(stop));
    }

    /// <summary>Succeeds when the tween completes. Is cancelled if the tween is stopped before, also by the token.</summary>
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

    /// <summary>The setter gets whole numbers. Decimals are cut off, so the target is only reached at the end.</summary>
    public static Tween TweenTo(this int value, int to, float duration, Action<int> setter) => Tween.Value(value, to, duration, setter);

    public static Tween TweenTo(this double value, double to, float duration, Action<double> setter) => Double(value, to, duration, setter);

    public static Tween TweenTo(this Vector2 value, Vector2 to, float duration, Action<Vector2> setter) =>
        Tween.Value(value, to, duration, setter);

    public static Tween Double(double value, double to, float duration, Action<double> setter) => Tween.Value(value, to, duration, setter);
}
