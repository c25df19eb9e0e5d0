using System.Numerics;

namespace Tovlin.Ui.Alerts;

/// <summary>Makes an alert grow and shrink while it is visible.</summary>
public sealed class AlertAnimation : Behaviour
{
    private const float HalfPulseTime = 0.5f;

    [Wired]
    private Vector3 _scaleFactor = new(1.1f);

    /// <summary>Seconds between two pulses. During the rest nothing has to be redrawn.</summary>
    public float Rest { get; set; }

    private Tween? _tween;

    protected override void OnEnabled() => Pulse();

    protected override void OnDisabled()
    {
        _tween?.Kill();
        Placement.LocalScale = Vector3.One;
    }

    /// <summary>
    /// Seconds until the next pulse. All alerts with the same rest pulse together, so that the whole screen rests in between.
    /// </summary>
    private double SecondsToNextPulse()
    {
        var period = Rest + 2 * HalfPulseTime;
        return period - Time.Elapsed % period;
    }

    private void Pulse()
    {
        var pulse = Placement.ScaleTo(_scaleFactor, HalfPulseTime, Ease.InSine).Calmly();
        _tween = Rest > 0 ? pulse.ThereAndBack().After(SecondsToNextPulse()).OnComplete(Pulse) : pulse.ThereAndBack(Tween.Endless);
    }
}
