using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Motion;

/// <summary>What can be said about a tween after it was made, in the same sentence.</summary>
public static class TweenOptions
{
    /// <summary>Waits before it starts. The value is read when the wait is over.</summary>
    public static T After<T>(this T tween, double seconds)
        where T : Tween
    {
        tween.Delay = Math.Max(seconds, 0);
        return tween;
    }

    /// <param name="amount">Overshoot of the back eases, period of the elastic ones; 0 takes the usual one.</param>
    public static T Eased<T>(this T tween, Ease ease, float amount = 0)
        where T : Tween
    {
        tween.Pace = new(ease, amount);
        return tween;
    }

    /// <summary>The curve runs from time 0 to 1; its value 0 is the start, 1 the end.</summary>
    public static T Eased<T>(this T tween, Curve curve)
        where T : Tween
    {
        tween.Pace = new(Ease.Linear, 0, curve);
        return tween;
    }

    /// <summary>Plays the same way again from the start. One leg is the way from start to end.</summary>
    public static T Loop<T>(this T tween, int legs = Tween.Endless)
        where T : Tween
    {
        (tween.Legs, tween.Returns) = (legs, false);
        return tween;
    }

    /// <summary>Every second leg runs back, so 2 legs are once out and home.</summary>
    public static T ThereAndBack<T>(this T tween, int legs = 2)
        where T : Tween
    {
        (tween.Legs, tween.Returns) = (legs, true);
        return tween;
    }

    /// <summary>Runs on although game time stands still.</summary>
    public static T Unscaled<T>(this T tween)
        where T : Tween
    {
        tween.IsUnscaled = true;
        return tween;
    }

    /// <summary>So small that the calm frame rate does: for what goes on for hours in a corner of the screen.</summary>
    public static T Calmly<T>(this T tween)
        where T : Tween
    {
        tween.IsCalm = true;
        return tween;
    }

    /// <summary>The tween is killed when this ends.</summary>
    public static T BoundTo<T>(this T tween, IMortal life)
        where T : Tween
    {
        tween.Life = life;
        return tween;
    }

    /// <summary>Runs each time the end is reached, before the kill callbacks.</summary>
    public static T OnComplete<T>(this T tween, Action action)
        where T : Tween
    {
        tween.Completed += action;
        return tween;
    }

    /// <summary>Runs when the tween is over, completed or not.</summary>
    public static T OnKill<T>(this T tween, Action action)
        where T : Tween
    {
        tween.Killed += action;
        return tween;
    }

    /// <summary>Runs after every change of the value.</summary>
    public static T OnUpdate<T>(this T tween, Action action)
        where T : Tween
    {
        tween.Updated += action;
        return tween;
    }
}
