namespace Tovlin.MiniGames.SubGames;

/// <summary>
/// Carries a slider from end to end. What is left of a frame at a turn goes into the way back, so the frame rate has no say.
/// </summary>
public sealed class Sweep
{
    private Slider? _slider;
    private float _fullSeconds;

    /// <summary>It runs towards 0.</summary>
    public bool IsBackwards { get; set; }

    public void DoSlide(Slider slider, float fullSeconds) => (_slider, _fullSeconds) = (slider, fullSeconds);

    public void StopSlide() => _slider = null;

    public void Update(float seconds)
    {
        if (!_slider.Exists())
            return;
        World.Current.StayLively();
        var round = ((IsBackwards ? 2 - _slider.Value : _slider.Value) + seconds / _fullSeconds) % 2;
        IsBackwards = round >= 1;
        _slider.Value = IsBackwards ? 2 - round : round;
    }
}
