namespace Tovlin.Effects;

/// <summary>How the pictures of one effect move. Times are seconds, lengths world units.</summary>
public sealed class RewardFlyConfig : Component
{
    // Templates say "x-curve" and so on, because "x" and "scale" place the thing itself.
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

    /// <summary>The spring aside.</summary>
    public Curve Move => _moveCurve;

    /// <summary>The way sideways and the way up. Two that differ bend the flight.</summary>
    public Curve X => _xCurve;

    public Curve Y => _yCurve;

    /// <summary>How a picture grows.</summary>
    public Curve Scale => _scaleCurve;

    /// <summary>It grows and springs aside for as long.</summary>
    public float AppearTime { get; set; } = 2;

    public float FlyTime { get; set; } = 2;

    /// <summary>From the end of its appearing to the flight. Below zero it flies before it stands.</summary>
    public float FlyTimeOffset { get; set; } = -0.3f;

    /// <summary>From one picture to the next.</summary>
    public float DelayPerFx { get; set; } = 0.1f;
}
