namespace Tovlin.Engine.Services;

public enum HapticPreset
{
    LightImpact,
    Success,
    MediumImpact,
}

/// <summary>Short vibrations in the player's hand.</summary>
public interface IHaptics
{
    /// <summary>The machine has something that vibrates.</summary>
    bool IsThere { get; }

    bool IsEnabled { get; set; }

    bool HasAmplitudeControl { get; }

    bool HasFrequencyControl { get; }

    void Play(HapticPreset preset);

    void Vibrate(float amplitude, float frequency, float seconds);

    void Stop();
}

/// <summary>Nothing to feel on a desktop; the last request is kept for tests.</summary>
public sealed class NoHaptics : IHaptics
{
    public bool IsThere { get; set; }

    public bool IsEnabled { get; set; } = true;

    public bool HasAmplitudeControl { get; set; } = true;

    public bool HasFrequencyControl { get; set; } = true;

    /// <summary>The last preset, or the seconds of the last plain vibration, that would have been felt.</summary>
    public object? Last { get; private set; }

    public void Play(HapticPreset preset) => Last = IsEnabled ? preset : Last;

    public void Vibrate(float amplitude, float frequency, float seconds) => Last = IsEnabled ? seconds : Last;

    public void Stop()
    {
    }
}
