using System.Globalization;
using System.Text;

namespace Tovlin.Engine.Motion;

/// <summary>A point of a curve, with the curve's slopes just before and just after it.</summary>
public readonly record struct CurveKey(float Time, float Value, float InTangent = 0, float OutTangent = 0);

/// <summary>A smooth curve through points. Before the first and after the last point it stays level.</summary>
public sealed class Curve
{
    private readonly CurveKey[] keys;

    public Curve(params IEnumerable<CurveKey> keys) => this.keys = [.. keys.OrderBy(k => k.Time)];

    public static Curve Linear { get; } = new(new CurveKey(0, 0, 1, 1), new CurveKey(1, 1, 1, 1));

    /// <summary>Rises from 0 to 1, slowly at both ends.</summary>
    public static Curve Smooth { get; } = new(new CurveKey(0, 0), new CurveKey(1, 1));

    public IReadOnlyList<CurveKey> Keys => keys;

    /// <summary>The time of the last point.</summary>
    public float Length => keys.Length == 0 ? 0 : keys[^1].Time;

    /// <summary>
    /// Creates a curve from points without slopes. The slopes follow from the neighbours: level at both ends and at every peak.
    /// </summary>
    public static Curve Through(params IReadOnlyList<(float Time, float Value)> points)
    {
        var keys = new CurveKey[points.Count];
        for (var i = 0; i < keys.Length; i++)
        {
            var slope = i == 0 || i == keys.Length - 1 ? 0 : Slope(points[i - 1], points[i], points[i + 1]);
            keys[i] = new(points[i].Time, points[i].Value, slope, slope);
        }

        return new(keys);
    }

    /// <summary>Reads a text like "0,0 0.6,1.2 1,1": the time and value of each point, optionally followed by its two slopes.</summary>
    public static Curve Parse(string text)
    {
        var points = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)
            .Select(p => p.Split(',').Select(n => float.Parse(n, CultureInfo.InvariantCulture)).ToArray()).ToList();
        if (points.Count == 0 || points.Exists(p => p.Length is not (2 or 4)))
            throw new FormatException($"\"{text}\" is no curve like \"0,0 0.6,1.2 1,1\"");
        return points.TrueForAll(p => p.Length == 2)
            ? Through([.. points.Select(p => (p[0], p[1]))])
            : new(points.Select(p => p.Length == 4 ? new CurveKey(p[0], p[1], p[2], p[3]) : new(p[0], p[1])));
    }

    public float At(float time)
    {
        if (keys.Length == 0)
            return 0;
        if (time <= keys[0].Time)
            return keys[0].Value;
        if (time >= keys[^1].Time)
            return keys[^1].Value;
        var next = 1;
        while (keys[next].Time <= time)
            next++;
        return Between(keys[next - 1], keys[next], time);
    }

    public override string ToString()
    {
        var text = new StringBuilder();
        foreach (var k in keys)
            text.Append(CultureInfo.InvariantCulture, $"{k.Time},{k.Value},{k.InTangent},{k.OutTangent} ");
        return text.ToString().TrimEnd();
    }

    private static float Between(CurveKey a, CurveKey b, float time)
    {
        var span = b.Time - a.Time;

        // An infinite slope means a step: the old value holds until the next point.
        if (!float.IsFinite(a.OutTangent) || !float.IsFinite(b.InTangent))
            return a.Value;
        var t = (time - a.Time) / span;
        var (t2, t3) = (t * t, t * t * t);
        return (2 * t3 - 3 * t2 + 1) * a.Value
            + (t3 - 2 * t2 + t) * span * a.OutTangent
            + (3 * t2 - 2 * t3) * b.Value
            + (t3 - t2) * span * b.InTangent;
    }

    private static float Slope((float Time, float Value) a, (float Time, float Value) b, (float Time, float Value) c)
    {
        var before = (b.Value - a.Value) / (b.Time - a.Time);
        var after = (c.Value - b.Value) / (c.Time - b.Time);

        // The harmonic mean never overshoots the points.
        return before * after <= 0 ? 0 : 2 * before * after / (before + after);
    }
}
