using System.Numerics;

namespace Tovlin.Engine.Placing;

/// <summary>
/// Converts rotations in space to and from three angles in degrees: about z first, then about x (pitch), then about y (yaw).
/// </summary>
public static class Rotations
{
    public static Quaternion FromDegrees(Vector3 angles)
    {
        var radians = Vector3.DegreesToRadians(angles);
        return Quaternion.CreateFromYawPitchRoll(radians.Y, radians.X, radians.Z);
    }

    /// <summary>Returns the three angles, each from 0 up to 360.</summary>
    public static Vector3 ToDegrees(Quaternion rotation)
    {
        var m = Matrix4x4.CreateFromQuaternion(Quaternion.Normalize(rotation));
        var level = MathF.Sqrt(m.M31 * m.M31 + m.M33 * m.M33);
        var pitch = MathF.Atan2(-m.M32, level);

        // When looking straight up or down, yaw and roll are the same turn, which is then taken as yaw.
        return level < 1e-4f
            ? new(Positive(pitch), Positive(MathF.Atan2(-m.M13, m.M11)), 0)
            : new(Positive(pitch), Positive(MathF.Atan2(m.M31, m.M33)), Positive(MathF.Atan2(m.M12, m.M22)));

        static float Positive(float radians) => (float.RadiansToDegrees(radians) + 360) % 360;
    }

    /// <summary>Returns the rotation that points the z axis in a direction and keeps the horizon level.</summary>
    public static Quaternion Looking(Vector3 direction) => Quaternion.CreateFromYawPitchRoll(
        MathF.Atan2(direction.X, direction.Z), MathF.Atan2(-direction.Y, new Vector2(direction.X, direction.Z).Length()), 0);

    /// <summary>Returns the rotation of an object combined with those of all its parents.</summary>
    public static Quaternion InWorld(Placement placement)
    {
        var own = FromDegrees(placement.LocalRotation);
        return placement.Object.Parent is { } parent ? InWorld(parent.Placement) * own : own;
    }
}
