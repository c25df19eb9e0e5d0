namespace Tovlin.Effects;

/// <summary>How the pictures of one effect move. Times are in seconds, lengths in world units.</summary>
public sealed class RewardFlyConfig : Component
{
    // Templates call these "x-curve" and so on, because "x" and "scale" already place the object itself.
    [Wired]
    private Curve _moveCurve = Curve.Smooth;

    [Wired]
    private Curve _xCurve = Curve.Smooth;

    [Wired]
    private Curve _yCurve = Curve.Smooth;

    [Wired]
    private Curve _scaleCurve = Curve.Smooth;

    /// <summary>How far a picture springs aside before it flies.</summary>
    public float Radus { get; set; } = 1;

    /// <summary>The curve of the spring aside.</summary>
    public Curve Move => _moveCurve;

    /// <summary>The curves of the flight, sideways and upwards. If they differ, the picture flies in a bend.</summary>
    public Curve X => _xCurve;

    public Curve Y => _yCurve;

    /// <summary>The curve by which a picture grows when it appears.</summary>
    public Curve Scale => _scaleCurve;

    /// <summary>How long a picture takes to grow and spring aside.</summary>
    public float AppearTime { get; set; } = 2;

    public float FlyTime { get; set; } = 2;

    /// <summary>
    /// The pause between the appearance and the flight. If it is negative, the flight begins before the picture has fully appeared.
    /// </summary>
    public float FlyTimeOffset { get; set; } = -0.3f;

    /// <summary>The pause between the starts of two pictures.</summary>
    public float DelayPerFx { get; set; } = 0.1f;
}
