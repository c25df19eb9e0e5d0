using System.Numerics;

namespace Tovlin.Engine.Services;

/// <summary>How fast the device is being turned. A desktop stands still, unless somebody reports otherwise.</summary>
public sealed class Gyroscope
{
    public bool Enabled { get; set; }

    /// <summary>Radians a second round each axis; nothing while it is off.</summary>
    public Vector3 RotationRate { get => Enabled ? field : Vector3.Zero; set; }

    /// <summary>How the device is held.</summary>
    public Quaternion Attitude { get; set; } = Quaternion.Identity;
}
