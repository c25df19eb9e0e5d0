using System.Numerics;
using Tovlin.Engine.Services;

namespace Tarnwick.Graphics.Globals;

/// <summary>An offset for shaders that follows the tilt of the device and returns to the middle, faster from further away.</summary>
public sealed partial class GyroscopeParallaxManager
{
    private const float MaxStep = 0.01f;
    private const float Pull = 50;

    private readonly ShaderProperty.Feature USE_PARALLAX = new("tw_USE_PARALLAX");
    private readonly ShaderProperty.VectorValue PARALLAX_OFFSET = new("tw_ParallaxOffset");
    private bool _emulateTiltsInEditor = true;
    private Quaternion? _previousRotation;

    public static Gyroscope Gyro => World.Current.Slot<Gyroscope>();

    public bool Enabled { get; set => USE_PARALLAX.Enabled = Gyro.Enabled = field = value; } = true;

    public float Sensitivity { get; set; } = 0.1f;

    public float CentralizeSpeed { get; set; } = 1;

    public Vector2 AccumulatedOffset { get; private set; }

    public void ManagedOnEnable() => Enabled = Enabled;

    public void ManagedLateUpdate()
    {
        if (!Enabled)
            return;
        var (seconds, rate) = (MathF.Min((float)Time.Delta, MaxStep), Gyro.RotationRate);
        if ((World.Current.Device.IsEditor ? TiltInEditor(seconds) : new Vector2(rate.Y, -rate.X) * seconds * Sensitivity) is not { } tilt)
            return;
        var offset = AccumulatedOffset + tilt;
        AccumulatedOffset = offset * (1 - Math.Clamp(seconds * offset.LengthSquared() * Pull * CentralizeSpeed, 0, 1));
        PARALLAX_OFFSET.GlobalValue = AccumulatedOffset.AsVector4();
    }

    /// <summary>
    /// Returns the tilt from the pointer or from the change of the device's orientation. Returns null until there is a previous
    /// orientation.
    /// </summary>
    private Vector2? TiltInEditor(float seconds)
    {
        var world = World.Current;
        var screen = new Vector2(world.PixelSize.X, world.PixelSize.Y);
        if (_emulateTiltsInEditor)
            return (world.CanvasToPixel(world.Input.Position) - screen / 2) * 0.1f / screen.Y * seconds;
        var turn = _previousRotation * Quaternion.Inverse(Gyro.Attitude);
        _previousRotation = Gyro.Attitude;
        return turn is { } delta ? 2 * Vector2.Normalize(screen) * new Vector2(delta.Y, -delta.X) * Sensitivity * 360 : null;
    }
}
