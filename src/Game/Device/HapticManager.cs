/*
 * Maps three strengths to a preset and a fallback length, then picks between them by what the
 * device can control. Initialize puts the component into a slot of its world, and Instance reads
 * that slot from the current world, so it yields null until Initialize has run there.
 */
using Tovlin.Engine.Services;

namespace Tovlin.Device;

/// <summary>Plays a vibration as well as the device can: as a fine pattern, or as a plain vibration of some length.</summary>
public sealed class HapticManager : Component
{
    public static HapticManager? Instance => World.Current.Slot<Holder>().Manager.OrNull();

    private IHaptics Haptics => World.Outside.Haptics;

    public void Initialize() => World.Slot<Holder>().Manager = this;

    public void SetMute(bool mute) => Haptics.IsEnabled = !mute;

    public void Stop() => Haptics.Stop();

    public void Play(HapticType type)
    {
        switch (type)
        {
            case HapticType.Light:
                PlayLightImpact();
                break;
            case HapticType.Medium:
                PlayMediumImpact();
                break;
            case HapticType.Heavy:
                PlayHeavyImpact();
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(type));
        }
    }

    public void PlayLightImpact() => Play(HapticPreset.LightImpact, 0.005f);

    public void PlayMediumImpact() => Play(HapticPreset.Success, Haptics.HasAmplitudeControl ? 0.05f : 0.03f);

    public void PlayHeavyImpact() => Play(HapticPreset.MediumImpact, Haptics.HasAmplitudeControl ? 0.15f : 0.05f);

    /// <summary>
    /// Presets need control of both amplitude and frequency; otherwise only the length counts. A
    /// medium impact on a device with amplitude but no frequency control vibrates for 0.05 seconds,
    /// and with neither for 0.03.
    /// </summary>
    private void Play(HapticPreset preset, float plainSeconds)
    {
        if (Haptics is { HasAmplitudeControl: true, HasFrequencyControl: true })
            Haptics.Play(preset);
        else
            Haptics.Vibrate(1, 1, plainSeconds);
    }

    private sealed class Holder
    {
        public HapticManager? Manager;
    }
}
