using System.Numerics;

namespace Tovlin.Ui.Alerts;

/// <summary>Makes an alert swell and shrink again for as long as it is seen.</summary>
public sealed class AlertAnimation : Behaviour
{
    private const float Half = 0.5f;

    [Wired]
    private Vector3 _scaleFactor = new(1.1f);

    /// <summary>Seconds of rest between two pulses, so that a quiet screen stays quiet.</summary>
    public float Rest { get; set; }

    private Tween? _tween;

    protected override void OnEnabled() => Pulse();

    protected override void OnDisabled()
    {
        _tween?.Kill();
        Placement.LocalScale = Vector3.One;
    }

    /// <summary>All alerts pulse in one beat, or the screen would never come to rest.</summary>
    private double UntilNext()
    {
        var beat = Rest + 2 * Half;
        return beat - Time.Elapsed % beat;
    }

    private void Pulse()
    {
        var pulse = Placement.ScaleTo(_scaleFactor, Half, Ease.InSine).Calmly();
        _tween = Rest > 0 ? pulse.ThereAndBack().After(UntilNext()).OnComplete(Pulse) : pulse.ThereAndBack(Tween.Endless);
    }
}
