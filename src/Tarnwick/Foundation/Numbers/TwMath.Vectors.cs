using System.Numerics;

namespace Tarnwick.Foundation.Numbers;

// Limits and rounds vectors component by component, and selects or replaces single components.
public static partial class TwMath
{
    public static Vector2 Clamp01(Vector2 v) => Vector2.Clamp(v, Vector2.Zero, Vector2.One);

    public static Vector3 Clamp01(Vector3 v) => Vector3.Clamp(v, Vector3.Zero, Vector3.One);

    public static Vector4 Clamp01(Vector4 v) => Vector4.Clamp(v, Vector4.Zero, Vector4.One);

    public static Vector2 Abs(Vector2 v) => Vector2.Abs(v);

    public static Vector3 Abs(Vector3 v) => Vector3.Abs(v);

    public static Vector4 Abs(Vector4 v) => Vector4.Abs(v);

    public static Vector2 Floor(Vector2 v) => new(MathF.Floor(v.X), MathF.Floor(v.Y));

    /// <summary>Returns the position within a tile of size 1, also for negative values.</summary>
    public static Vector2 To01Space(Vector2 v)
    {
        return new(Wrap(v.X), Wrap(v.Y));

        static float Wrap(float c) => (c % 1 + 1) % 1;
    }

    /// <summary>Rounds each component to a multiple of a number. Halves are rounded to the even multiple.</summary>
    public static Vector3 RoundDiv(Vector3 v, int by)
    {
        v /= by;
        return new Vector3(MathF.Round(v.X), MathF.Round(v.Y), MathF.Round(v.Z)) * by;
    }

    public static Vector2 YX(Vector2 v) => new(v.Y, v.X);

    public static Vector2 X(Vector2 vec, float x) => vec with { X = x };

    public static Vector2 Y(Vector2 vec, float y) => vec with { Y = y };

    public static Vector2 XY(Vector3 v) => new(v.X, v.Y);

    public static Vector2 YX(Vector3 v) => new(v.Y, v.X);

    public static Vector2 XZ(Vector3 v) => new(v.X, v.Z);

    public static Vector3 Y(Vector3 vec, float y) => vec with { Y = y };

    public static Vector3 Z(Vector3 vec, float z) => vec with { Z = z };

    public static Vector3 XYZ(Vector4 v) => new(v.X, v.Y, v.Z);

    public static Vector2 XY(Vector4 v) => new(v.X, v.Y);

    public static Vector2 ZW(Vector4 v) => new(v.Z, v.W);

    public static Vector2 XW(Vector4 v) => new(v.X, v.W);

    public static Vector2 ZY(Vector4 v) => new(v.Z, v.Y);

    public static Vector3 ToVector3(Vector2 v2xy, float z = 0) => new(v2xy, z);

    public static Vector3 ToVector3XZ(Vector2 v2xz, float y = 0) => new(v2xz.X, y, v2xz.Y);

    public static Vector4 ToVector4(Vector2 v2xy, float z = 0, float w = 0) => new(v2xy, z, w);

    public static Vector4 ToVector4(Vector2 v2xy, Vector2 v2zw) => new(v2xy, v2zw.X, v2zw.Y);

    public static Vector4 ToVector4(Vector3 v3xyz, float w = 0) => new(v3xyz, w);

    public static Vector4 ToVector4(Color col) => col.AsVector;

    public static Vector4 ToVector4(Quaternion q) => new(q.X, q.Y, q.Z, q.W);

    /// <param name="rect">The rectangle to convert.</param>
    /// <param name="useMinMax">True stores both corners, false the lower corner and the size.</param>
    public static Vector4 ToVector4(Rect rect, bool useMinMax) =>
        useMinMax ? ToVector4(rect.Min, rect.Max) : ToVector4(rect.Min, rect.Size);

    public static Rect ToRect(Vector4 v, bool usingMinMax) => usingMinMax ? Rect.FromCorners(XY(v), ZW(v)) : new(v.X, v.Y, v.Z, v.W);
}
