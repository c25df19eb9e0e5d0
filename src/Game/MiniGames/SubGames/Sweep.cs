namespace Tovlin.MiniGames.SubGames;

/// <summary>
/// Moves a slider back and forth between its ends. The movement doesn't depend on the frame rate: the rest of a frame at an end counts
/// for the way back.
/// </summary>
public sealed class Sweep
{
    private Slider? _slider;
    private float _fullSeconds;

    /// <summary>Whether the slider is moving towards 0.</summary>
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
