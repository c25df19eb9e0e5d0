using System.Numerics;

namespace Tarnwick.Codec.Lerps;

/// <summary>
/// Moves values towards a target at a limited speed. Each call calculates the portion: the share of the remaining way that is covered in
/// this frame. Methods that begin with "Is" return whether the value had to move.
/// </summary>
public static partial class LerpUtils
{
    private const float SameSquared = 9.9999994e-11f;
    private const float SameRotation = 0.999999f;
    private const float NoLength = 1e-5f;

    /// <summary>Whether two numbers are equal, apart from rounding errors.</summary>
    public static bool Approximately(float a, float b) =>
        MathF.Abs(a - b) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), float.Epsilon * 8);

    public static float SpeedToPortion(float speed, float dist, bool unscaledTime) =>
        dist == 0 ? 1 : Math.Clamp(FrameTime(unscaledTime) * speed / MathF.Abs(dist), 0, 1);

    /// <summary>
    /// Lowers a shared portion to what this speed allows. Returns true if it was lowered, or if no other value has limited it and there is
    /// still a way to go.
    /// </summary>
    public static bool SpeedToMinPortion(float speed, float dist, ref float portion, bool unscaledTime)
    {
        var own = SpeedToPortion(speed, dist, unscaledTime);
        if (own >= portion)
            return 1 - portion < float.Epsilon && dist > 0;
        portion = own;
        return true;
    }

    public static float LerpBySpeed(float from, float to, float speed, bool unscaledTime) =>
        LerpBySpeed(from, to, speed, out _, unscaledTime);

    public static float LerpBySpeed(float from, float to, float speed, out float portion, bool unscaledTime) =>
        float.Lerp(from, to, portion = SpeedToPortion(speed, from - to, unscaledTime));

    public static bool IsLerpingBySpeed(ref float from, float to, float speed, bool unscaledTime)
    {
        if (Approximately(from, to))
            return false;
        from = LerpBySpeed(from, to, speed, unscaledTime);
        return true;
    }

    /// <summary>Moves a number towards a target, always in game time.</summary>
    public static double LerpBySpeed(double from, double to, double speed)
    {
        IsLerpingBySpeed(ref from, to, speed);
        return from;
    }

    public static bool IsLerpingBySpeed(ref double from, double to, double speed)
    {
        var distance = Math.Abs(to - from);
        if (distance < double.Epsilon * 10)
            return false;
        from = double.Lerp(from, to, TwMath.Clamp01(Time.Delta * speed / distance));
        return true;
    }

    public static Vector2 LerpBySpeed(Vector2 from, Vector2 to, float speed, bool unscaledTime) =>
        LerpBySpeed(from, to, speed, out _, unscaledTime);

    public static Vector2 LerpBySpeed(Vector2 from, Vector2 to, float speed, out float portion, bool unscaledTime) =>
        Vector2.Lerp(from, to, portion = SpeedToPortion(speed, Vector2.Distance(from, to), unscaledTime));

    public static bool IsLerpingBySpeed(ref Vector2 from, Vector2 to, float speed, bool unscaledTime)
    {
        if (HasArrived(from.AsVector4(), to.AsVector4()))
            return false;
        from = LerpBySpeed(from, to, speed, unscaledTime);
        return true;
    }

    public static Vector3 LerpBySpeed(Vector3 from, Vector3 to, float speed, bool unscaledTime) =>
        LerpBySpeed(from, to, speed, out _, unscaledTime);

    public static Vector3 LerpBySpeed(Vector3 from, Vector3 to, float speed, out float portion, bool unscaledTime) =>
        Vector3.Lerp(from, to, portion = SpeedToPortion(speed, Vector3.Distance(from, to), unscaledTime));

    public static bool IsLerpingBySpeed(ref Vector3 from, Vector3 to, float speed, bool unscaledTime)
    {
        if (HasArrived(from.AsVector4(), to.AsVector4()))
            return false;
        from = LerpBySpeed(from, to, speed, unscaledTime);
        return true;
    }

    /// <summary>
    /// Moves a vector towards a target. It first turns to the target's direction, so that a point that circles the origin keeps its
    /// distance.
    /// </summary>
    public static Vector3 LerpBySpeed_DirectionFirst(Vector3 from, Vector3 to, float speed, bool unscaledTime)
    {
        var step = FrameTime(unscaledTime) * speed;
        if (step >= Vector3.Distance(from, to))
            return to;
        if (from.Length() * to.Length() < float.Epsilon * 10)
            return LerpBySpeed(from, to, speed, unscaledTime);

        var middle = Direction(to) * (from.Length() + to.Length()) / 2;
        var swing = Vector3.Distance(from, middle);
        return step <= swing && swing > 0 ? Vector3.Lerp(from, middle, step / swing) : middle + Direction(to - middle) * (step - swing);
    }

    public static Vector4 LerpBySpeed(Vector4 from, Vector4 to, float speed, bool unscaledTime) =>
        LerpBySpeed(from, to, speed, out _, unscaledTime);

    public static Vector4 LerpBySpeed(Vector4 from, Vector4 to, float speed, out float portion, bool unscaledTime) =>
        Vector4.Lerp(from, to, portion = SpeedToPortion(speed, Vector4.Distance(from, to), unscaledTime));

    public static Quaternion LerpBySpeed(Quaternion from, Quaternion to, float speedInDegrees, bool unscaledTime) =>
        LerpBySpeed(from, to, speedInDegrees, out _, unscaledTime);

    public static Quaternion LerpBySpeed(Quaternion from, Quaternion to, float speedInDegrees, out float portion, bool unscaledTime) =>
        Quaternion.Lerp(from, to, portion = SpeedToPortion(speedInDegrees, Angle(from, to), unscaledTime));

    /// <summary>Returns the angle between two rotations in degrees, the short way round.</summary>
    public static float Angle(Quaternion a, Quaternion b) =>
        MathF.Abs(Quaternion.Dot(a, b)) is var dot && dot > SameRotation ? 0 : float.RadiansToDegrees(2 * MathF.Acos(dot));

    public static float DistanceRgb(Color col, Color other) => DistanceRgba(col, other, ColorMask.Color);

    /// <summary>Returns the distance between two colours. Red, green and blue together count as much as the opacity.</summary>
    public static float DistanceRgba(Color col, Color other) => DistanceRgb(col, other) * 0.33f + MathF.Abs(col.A - other.A);

    public static float DistanceRgba(Color col, Color other, ColorMask mask) =>
        Vector4.Dot(Vector4.Abs(col.AsVector - other.AsVector), TwMath.ToVector4(mask));

    /// <summary>Moves a colour towards a target. The opacity moves along, but doesn't affect the speed.</summary>
    public static Color LerpBySpeed(Color from, Color to, float speed, bool unscaledTime) =>
        Color.Lerp(from, to, SpeedToPortion(speed, DistanceRgb(from, to), unscaledTime));

    /// <summary>Moves a colour towards a target, but keeps its opacity.</summary>
    public static Color LerpRgb(Color from, Color to, float speed, out float portion, bool unscaledTime) =>
        Color.Lerp(from, to, portion = SpeedToPortion(speed, DistanceRgb(from, to), unscaledTime)).WithAlpha(from.A);

    public static Color LerpRgba(Color from, Color to, float speed, out float portion, bool unscaledTime) =>
        Color.Lerp(from, to, portion = SpeedToPortion(speed, DistanceRgba(from, to), unscaledTime));

    internal static bool HasArrived(Vector4 from, Vector4 to) => Vector4.DistanceSquared(from, to) < SameSquared;

    public static Vector3 Direction(Vector3 way) => way.Length() > NoLength ? Vector3.Normalize(way) : Vector3.Zero;

    private static float FrameTime(bool unscaled) => (float)(unscaled ? Time.UnscaledDelta : Time.Delta);
}
