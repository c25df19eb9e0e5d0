using System.Numerics;

namespace Tarnwick.Foundation.Numbers;

// Calculations with curves, lines and triangles.
public static partial class TwMath
{
    /// <summary>Returns a point of the cubic curve from p0 to p3.</summary>
    public static Vector3 BezierPoint(float t, Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3)
    {
        var u = 1 - t;
        return u * u * u * p0 + 3 * u * u * t * p1 + 3 * u * t * t * p2 + t * t * t * p3;
    }

    /// <summary>Returns a point of the curve between two ends that is drawn towards the middle point.</summary>
    public static Vector3 BezierCurve(float portion, Vector3 from, Vector3 mid, Vector3 to) =>
        Vector3.Lerp(Vector3.Lerp(from, mid, portion), Vector3.Lerp(mid, to, portion), portion);

    public static float BezierCurveLength(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, int pointCount)
    {
        var length = 0f;
        for (var i = 1; i <= pointCount; i++)
            length += Vector3.Distance(
                BezierPoint((i - 1f) / pointCount, p0, p1, p2, p3), BezierPoint((float)i / pointCount, p0, p1, p2, p3));
        return length;
    }

    /// <summary>Returns points at equal distances along a cubic curve, including both ends.</summary>
    public static List<Vector3> BezierCurvePoints(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, out float length, int pointCount)
    {
        var raw = new List<Vector3> { p0 };
        for (var i = 1; i <= pointCount; i++)
            raw.Add(BezierPoint((float)i / pointCount, p0, p1, p2, p3));
        length = raw.Zip(raw.Skip(1), Vector3.Distance).Sum();

        var points = new List<Vector3> { p0 };
        var step = length / (pointCount - 1);
        var (next, segment) = (step, 1);
        while (points.Count < pointCount - 1)
        {
            if (segment == raw.Count)
            {
                Log.Error("Outside of Raw Indexes. Breaking");
                break;
            }

            var (a, b) = (raw[segment - 1], raw[segment]);
            var gap = Vector3.Distance(a, b);
            if (next > gap)
            {
                next -= gap;
                segment++;
                continue;
            }

            points.Add(gap > 0 ? Vector3.Lerp(a, b, next / gap) : a);
            next += step;
        }

        points.Add(p3);
        return points;
    }

    public static float DistanceFromPointToALine(Vector3 point, Vector3 startp, Vector3 endp)
    {
        var line = endp - startp;
        return Vector3.Cross(point - startp, line).Length() / line.Length();
    }

    /// <summary>Returns the point between two ends that is nearest to another point.</summary>
    public static Vector3 GetClosestPointOnALine(Vector3 lineA, Vector3 lineB, Vector3 point)
    {
        var line = lineB - lineA;
        var length = line.LengthSquared();
        return length == 0 ? lineA : lineA + line * Math.Clamp(Vector3.Dot(point - lineA, line) / length, 0, 1);
    }

    /// <summary>
    /// Whether a point lies between two ends, within a precision. The precision must be above 0, even for points exactly on the line.
    /// </summary>
    public static bool IsPointOnLine(Vector3 a, Vector3 b, Vector3 point, float percision)
    {
        var (line, toA, toB) = (Vector3.Distance(a, b), Vector3.Distance(a, point), Vector3.Distance(b, point));
        return line > toA && line > toB && toA + toB < line + percision;
    }

    /// <summary>
    /// Whether a point is near a line, calculated from its distances to both ends and the length of the line. The precision is a share of
    /// that length.
    /// </summary>
    public static bool IsPointOnLine(float a, float b, float line, float percision)
    {
        var (near, far) = (Math.Min(a, b), Math.Max(a, b));
        var distance = line != 0 && far * far <= line * line + near * near ? 2 * TriangleArea(a, b, line) / line : near;
        return distance < line * percision;
    }

    /// <summary>
    /// Returns the height of a triangle above its base. If the other sides are too short to form a triangle, the base is shortened.
    /// </summary>
    public static float HeronHforBase(float _base, float a, float b)
    {
        if (a + b < _base)
            _base = (a + b) * 0.98f;
        return TriangleArea(_base, a, b) * 2 / _base;
    }

    /// <summary>Whether a triangle has an obtuse angle at one end of the side c (despite the name).</summary>
    public static bool IsAcute(float a, float b, float c)
    {
        var (near, far) = (Math.Min(a, b), Math.Max(a, b));
        return c == 0 || far * far > c * c + near * near;
    }

    /// <summary>Finds the point where a line crosses a plane. Returns false if they are parallel.</summary>
    public static bool LinePlaneIntersection(
        out Vector3 intersection, Vector3 linePoint, Vector3 lineVec, Vector3 planeNormal, Vector3 planePoint)
    {
        intersection = Vector3.Zero;
        var slope = Vector3.Dot(lineVec, planeNormal);
        if (Math.Abs(slope) <= float.Epsilon)
            return false;
        intersection = linePoint + lineVec * (Vector3.Dot(planePoint - linePoint, planeNormal) / slope);
        return true;
    }

    public static Vector3 GetNormalOfTheTriangle(Vector3 a, Vector3 b, Vector3 c)
    {
        var normal = Vector3.Cross(b - a, c - a);
        var length = normal.Length();
        return length > 1e-5f ? normal / length : Vector3.Zero;
    }

    private static float TriangleArea(float a, float b, float c)
    {
        var s = (a + b + c) / 2;
        return MathF.Sqrt(Math.Max(0, s * (s - a) * (s - b) * (s - c)));
    }
}
