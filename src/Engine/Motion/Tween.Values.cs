using System.Numerics;
using Tovlin.Engine.Drawing;

namespace Tovlin.Engine.Motion;

/// <content>Tweens that pass their value to a setter.</content>
public abstract partial class Tween
{
    /// <summary>Changes a whole number. Fractions are cut off, so the last number comes only at the very end.</summary>
    public static ValueTween Value(int from, int to, float seconds, Action<int> set) =>
        new NumberTween<double>(from, to, seconds, v => set((int)v), MixDouble, static (a, b) => a + b);

    public static ValueTween Value(float from, float to, float seconds, Action<float> set) =>
        new NumberTween<float>(from, to, seconds, set, MixFloat, static (a, b) => a + b);

    public static ValueTween Value(double from, double to, float seconds, Action<double> set) =>
        new NumberTween<double>(from, to, seconds, set, MixDouble, static (a, b) => a + b);

    public static ValueTween Value(Vector2 from, Vector2 to, float seconds, Action<Vector2> set) =>
        new NumberTween<Vector2>(from, to, seconds, set, Vector2.Lerp, static (a, b) => a + b);

    public static ValueTween Value(Color from, Color to, float seconds, Action<Color> set) =>
        new NumberTween<Color>(from, to, seconds, set, Color.Lerp, static (_, b) => b);

    /// <summary>Changes a number, from the value that the getter returns when the tween starts.</summary>
    public static ValueTween Value(Func<float> get, Action<float> set, float to, float seconds) =>
        new NumberTween<float>(0, to, seconds, set, MixFloat, static (a, b) => a + b, get);

    public static ValueTween Value(Func<double> get, Action<double> set, double to, float seconds) =>
        new NumberTween<double>(0, to, seconds, set, MixDouble, static (a, b) => a + b, get);

    /// <summary>Calls the action once, after this many seconds of game time.</summary>
    public static Tween Later(float seconds, Action action) => new Sequence().Wait(seconds).Call(action);

    private static float MixFloat(float a, float b, float share) => a + (b - a) * share;

    private static double MixDouble(double a, double b, float share) => a + (b - a) * share;
}
