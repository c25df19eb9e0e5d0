using System.Numerics;

namespace Tovlin.Engine.Services;

/// <summary>How fast and how far the device is turned. On a desktop the values stay zero, unless a test or a developer sets them.</summary>
public sealed class Gyroscope
{
    public bool Enabled { get; set; }

    /// <summary>The rotation around each axis, in radians per second; zero while the gyroscope is off.</summary>
    public Vector3 RotationRate { get => Enabled ? field : Vector3.Zero; set; }

    /// <summary>The orientation in which the device is held.</summary>
    public Quaternion Attitude { get; set; } = Quaternion.Identity;
}
