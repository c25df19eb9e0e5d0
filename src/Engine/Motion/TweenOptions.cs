using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Motion;

/// <summary>Settings of a tween, chained to the call that makes it.</summary>
public static class TweenOptions
{
    /// <summary>Delays the tween. It reads its start value when the delay is over.</summary>
    public static T After<T>(this T tween, double seconds)
        where T : Tween
    {
        tween.Delay = Math.Max(seconds, 0);
        return tween;
    }

    /// <param name="amount">The overshoot of the back eases or the period of the elastic ones; 0 takes the default.</param>
    public static T Eased<T>(this T tween, Ease ease, float amount = 0)
        where T : Tween
    {
        tween.Pace = new(ease, amount);
        return tween;
    }

    /// <summary>
    /// Eases the tween by a curve. The curve runs from time 0 to 1; its value is 0 at the tween's start value and 1 at its end value.
    /// </summary>
    public static T Eased<T>(this T tween, Curve curve)
        where T : Tween
    {
        tween.Pace = new(Ease.Linear, 0, curve);
        return tween;
    }

    /// <summary>Repeats the tween from its start. One leg is the way from start to end.</summary>
    public static T Loop<T>(this T tween, int legs = Tween.Endless)
        where T : Tween
    {
        (tween.Legs, tween.Returns) = (legs, false);
        return tween;
    }

    /// <summary>Runs every second leg backwards, so two legs lead to the end and back to the start.</summary>
    public static T ThereAndBack<T>(this T tween, int legs = 2)
        where T : Tween
    {
        (tween.Legs, tween.Returns) = (legs, true);
        return tween;
    }

    /// <summary>Lets the tween run in real time, even while game time stands still.</summary>
    public static T Unscaled<T>(this T tween)
        where T : Tween
    {
        tween.IsUnscaled = true;
        return tween;
    }

    /// <summary>Lets the window keep its calm frame rate during the tween. For small motions that go on for hours.</summary>
    public static T Calmly<T>(this T tween)
        where T : Tween
    {
        tween.IsCalm = true;
        return tween;
    }

    /// <summary>Kills the tween when the given object is destroyed.</summary>
    public static T BoundTo<T>(this T tween, IMortal life)
        where T : Tween
    {
        tween.Life = life;
        return tween;
    }

    /// <summary>Adds a callback that runs each time the end is reached, before the kill callbacks.</summary>
    public static T OnComplete<T>(this T tween, Action action)
        where T : Tween
    {
        tween.Completed += action;
        return tween;
    }

    /// <summary>Adds a callback that runs when the tween is over, completed or not.</summary>
    public static T OnKill<T>(this T tween, Action action)
        where T : Tween
    {
        tween.Killed += action;
        return tween;
    }

    /// <summary>Adds a callback that runs after every change of the value.</summary>
    public static T OnUpdate<T>(this T tween, Action action)
        where T : Tween
    {
        tween.Updated += action;
        return tween;
    }
}
