namespace Tovlin.Effects;

/// <summary>How the pictures of one effect move. Times are seconds, lengths world units.</summary>
public sealed class RewardFlyConfig : Component
{
    /// <summary>How far a picture springs aside before it flies.</summary>
    public float Radus { get; set; } = 1;

    /// <summary>The spring aside.</summary>
    public Curve MoveCurve { get; set; } = Curve.Smooth;

    /// <summary>The way sideways and the way up. Two that differ bend the flight.</summary>
    public Curve XCurve { get; set; } = Curve.Smooth;

    public Curve YCurve { get; set; } = Curve.Smooth;

    /// <summary>How a picture grows.</summary>
    public Curve ScaleCurve { get; set; } = Curve.Smooth;

    /// <summary>It grows and springs aside for as long.</summary>
    public float AppearTime { get; set; } = 2;

    public float FlyTime { get; set; } = 2;

    /// <summary>From the end of its appearing to the flight. Below zero it flies before it stands.</summary>
    public float FlyTimeOffset { get; set; } = -0.3f;

    /// <summary>From one picture to the next.</summary>
    public float DelayPerFx { get; set; } = 0.1f;
}
