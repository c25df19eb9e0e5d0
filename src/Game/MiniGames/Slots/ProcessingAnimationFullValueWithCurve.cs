/*
 * Plays a number along a curve, driven by its owner's Update calls. Each call advances the scaled
 * clock and reports the curve's value there, until the three times of the settings have passed.
 */
namespace Tovlin.MiniGames.Slots;

public sealed class ProcessingAnimationCurveSettings
{
    public Curve testCureve = Curve.Linear;
    public float TimeScale = 1;
    public float StartTime = 0.3f;
    public float ActiveTime = 1;
    public float EndTime = 1;
    public float ActiveSpeed = 1;

    public float FullTime => StartTime + ActiveTime + EndTime;
}

/// <summary>A value that follows a given curve.</summary>
public sealed class ProcessingAnimationFullValueWithCurve : IProcessingAnimation
{
    public Curve Curve = Curve.Linear;
    public ProcessingAnimationCurveSettings Settings = new();
    public float CurrentTime;

    private bool _finished;

    public Action? OnFinished { get; set; }

    public Action<float>? OnValueChanged { get; set; }

    /// <summary>
    /// The curve is read at elapsed seconds, not at a share of the whole: up to 2.3 with the
    /// default settings.
    /// </summary>
    public float CurrentValue => Curve.At(CurrentTime);

    public void Update(float deltaTime)
    {
        if (_finished)
            return;
        CurrentTime = Math.Min(CurrentTime + Settings.TimeScale * deltaTime, Settings.FullTime);
        _finished = CurrentTime >= Settings.FullTime;
        OnValueChanged?.Invoke(CurrentValue);
        if (_finished)
            OnFinished?.Invoke();
    }
}
