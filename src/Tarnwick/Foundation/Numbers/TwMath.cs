using System.Collections;
using System.Numerics;

namespace Tarnwick.Foundation.Numbers;

/// <summary>Functions for numbers, angles and percentages. Called with the class name, like <see cref="TwGeneral"/>.</summary>
public static partial class TwMath
{
    private const float DegreesInRadian = 57.29578f;

    /// <summary>Rises smoothly from 0 at one edge to 1 at the other.</summary>
    public static float SmoothStep(float edge0, float edge1, float x)
    {
        var t = Math.Clamp((x - edge0) / (edge1 - edge0), 0, 1);
        return t * t * (3 - 2 * t);
    }

    public static double Clamp(double value, double min, double max) => value < min ? min : value > max ? max : value;

    public static double Clamp01(double value) => Clamp(value, 0, 1);

    public static double Miliseconds_To_Seconds(double interval) => interval * 0.001;

    public static float Miliseconds_To_Seconds(float interval) => interval * 0.001f;

    public static double Seconds_To_Miliseconds(double interval) => interval * 1000;

    public static float Seconds_To_Miliseconds(float interval) => interval * 1000;

    /// <summary>Rotates a vector counter-clockwise.</summary>
    public static Vector2 Rotate(Vector2 v, float degrees) => Rotate_Radians(v, degrees / DegreesInRadian);

    public static Vector2 Rotate_Radians(Vector2 v, float radians)
    {
        var (sin, cos) = MathF.SinCos(radians);
        return new(v.X * cos - v.Y * sin, v.X * sin + v.Y * cos);
    }

    /// <summary>Returns the direction of a vector in degrees, from 0 up to 360: 0 is up, 90 is right.</summary>
    public static float Angle(Vector2 vec)
    {
        var angle = MathF.Atan2(vec.X, vec.Y) * DegreesInRadian;
        return vec.X < 0 ? angle + 360 : angle;
    }

    /// <summary>Returns the average of several rotations. An empty list gives a quaternion of zeros.</summary>
    public static Quaternion Avarage(IReadOnlyList<Quaternion> rotations)
    {
        var average = rotations.Count == 0 ? default : rotations[0];
        for (var i = 1; i < rotations.Count; i++)
            average = Quaternion.Slerp(average, rotations[i], 1f / (i + 1));
        return average;
    }

    /// <summary>Limits an index to the range of a collection. Returns false if the collection is empty.</summary>
    public static bool ClampIndexToCount(ICollection? collection, ref int value, int min = 0)
    {
        if (TwGeneral.IsNullOrEmpty(collection))
            return false;
        value = Math.Max(min, Math.Min(value, collection.Count - 1));
        return true;
    }

    /// <summary>
    /// Converts values to whole percentages that always add up to 100. Each value that reaches the threshold, in percent, gets at least 1.
    /// </summary>
    public static List<int> NormalizeToPercentage<T>(IReadOnlyList<T> list, Func<T, double> getValue, float percentTrashold = 1)
    {
        var values = list.Select(getValue).ToArray();
        var result = new int[values.Length];
        if (values.Length == 0)
            return [];

        // Values that reach the threshold first get one percent each. The rest is distributed in proportion, with fractions carried over.
        var left = 100;
        var sum = values.Sum();
        var unit = sum / 100;
        for (var i = 0; i < values.Length; i++)
        {
            if (values[i] < unit * percentTrashold)
                continue;
            result[i] = 1;
            left--;
            sum -= Math.Min(unit, values[i]);
            values[i] -= unit;
        }

        var scale = left / sum;
        var carried = 0.0;
        for (var i = 0; i < values.Length && left > 0; i++)
        {
            if (!(values[i] * scale > 0))
                continue;
            carried += 0.005 / values.Length + values[i] * scale;
            var points = Math.Clamp((int)Math.Floor(carried), 0, left);
            result[i] += points;
            left -= points;
            carried -= Math.Max(0, Math.Floor(carried));
        }

        result[^1] += left;
        return [.. result];
    }

    /// <summary>
    /// Makes random numbers follow a seed until the returned token is disposed. The previous sequence then continues as if nothing had
    /// happened.
    /// </summary>
    public static IDisposable RandomBySeedDisposable(int seed)
    {
        var chance = Chance.Shared;
        var state = chance.State;
        chance.Reseed(seed);
        return TwGeneral.DisposableAction(() => chance.State = state);
    }
}
