namespace Tovlin.Engine.Services;

public enum HapticPreset
{
    LightImpact,
    Success,
    MediumImpact,
}

/// <summary>Makes the device vibrate.</summary>
public interface IHaptics
{
    /// <summary>Whether the machine can vibrate.</summary>
    bool IsThere { get; }

    bool IsEnabled { get; set; }

    bool HasAmplitudeControl { get; }

    bool HasFrequencyControl { get; }

    void Play(HapticPreset preset);

    void Vibrate(float amplitude, float frequency, float seconds);

    void Stop();
}

/// <summary>Vibrations for a desktop, which can't vibrate. The last request is kept for tests.</summary>
public sealed class NoHaptics : IHaptics
{
    public bool IsThere { get; set; }

    public bool IsEnabled { get; set; } = true;

    public bool HasAmplitudeControl { get; set; } = true;

    public bool HasFrequencyControl { get; set; } = true;

    /// <summary>The last request: the preset or, for a plain vibration, its seconds.</summary>
    public object? Last { get; private set; }

    public void Play(HapticPreset preset) => Last = IsEnabled ? preset : Last;

    public void Vibrate(float amplitude, float frequency, float seconds) => Last = IsEnabled ? seconds : Last;

    public void Stop()
    {
    }
}
