using System.Numerics;

namespace Tovlin.Engine.Placing;

/// <summary>Rotations in space as three angles in degrees: round z first, then round x (pitch), then round y (yaw).</summary>
public static class Rotations
{
    public static Quaternion FromDegrees(Vector3 angles)
    {
        var radians = Vector3.DegreesToRadians(angles);
        return Quaternion.CreateFromYawPitchRoll(radians.Y, radians.X, radians.Z);
    }

    /// <summary>Each angle from 0 up to 360.</summary>
    public static Vector3 ToDegrees(Quaternion rotation)
    {
        var m = Matrix4x4.CreateFromQuaternion(Quaternion.Normalize(rotation));
        var level = MathF.Sqrt(m.M31 * m.M31 + m.M33 * m.M33);
        var pitch = MathF.Atan2(-m.M32, level);

        // Straight up or down, yaw and roll are the same turn; it counts as yaw.
        return level < 1e-4f
            ? new(Positive(pitch), Positive(MathF.Atan2(-m.M13, m.M11)), 0)
            : new(Positive(pitch), Positive(MathF.Atan2(m.M31, m.M33)), Positive(MathF.Atan2(m.M12, m.M22)));

        static float Positive(float radians) => (float.RadiansToDegrees(radians) + 360) % 360;
    }

    /// <summary>Turns the z axis into a direction and keeps the horizon level.</summary>
    public static Quaternion Looking(Vector3 direction) => Quaternion.CreateFromYawPitchRoll(
        MathF.Atan2(direction.X, direction.Z), MathF.Atan2(-direction.Y, new Vector2(direction.X, direction.Z).Length()), 0);

    /// <summary>The rotation of an object with those of all its parents.</summary>
    public static Quaternion InWorld(Placement placement)
    {
        var own = FromDegrees(placement.LocalRotation);
        return placement.Object.Parent is { } parent ? InWorld(parent.Placement) * own : own;
    }
}
