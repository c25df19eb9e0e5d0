/*
 * Turns the gyroscope's rotation rate into an offset for shaders. Each ManagedLateUpdate adds the
 * latest rotation, pulls the sum back towards zero and publishes it as a global value, unless
 * Enabled is false.
 */
using System.Numerics;
using Tovlin.Engine.Services;

namespace Tovlin.Effects.Globals;

/// <summary>An offset that follows the tilting of the device and drifts back: small tilts slowly, large ones fast.</summary>
public sealed partial class GyroscopeParallaxManager
{
    private const float LongestStep = 0.01f;
    private const float Pull = 50;

    private readonly ShaderProperty.Feature USE_PARALLAX = new("tw_USE_PARALLAX");
    private readonly ShaderProperty.VectorValue PARALLAX_OFFSET = new("tw_ParallaxOffset");

    public static Gyroscope Gyro => World.Current.Slot<Gyroscope>();

    public bool Enabled { get; set => USE_PARALLAX.Enabled = Gyro.Enabled = field = value; } = true;

    public float Sensitivity { get; set; } = 0.1f;

    public float CentralizeSpeed { get; set; } = 1;

    public Vector2 AccumulatedOffset { get; private set; }

    /// <summary>
    /// Not redundant: the initializer of Enabled sets only the backing field, while this assignment
    /// runs the setter, which switches the gyroscope and the shader feature.
    /// </summary>
    public void ManagedOnEnable() => Enabled = Enabled;

    public void ManagedLateUpdate()
    {
        if (!Enabled)
            return;
        var (seconds, rate) = (MathF.Min((float)Time.Delta, LongestStep), Gyro.RotationRate);
        var offset = AccumulatedOffset + new Vector2(rate.Y, -rate.X) * seconds * Sensitivity;
        // The share taken away grows with the squared length: with a step of 0.01 and speed 1,
        // length 1 loses 0.5 of itself, length 0.1 only 0.005. The clamp keeps the offset from
        // swinging past zero.
        AccumulatedOffset = offset * (1 - Math.Clamp(seconds * offset.LengthSquared() * Pull * CentralizeSpeed, 0, 1));
        PARALLAX_OFFSET.GlobalValue = AccumulatedOffset.AsVector4();
    }
}
