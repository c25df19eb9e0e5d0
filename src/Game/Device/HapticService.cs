using Tovlin.Engine.Services;

namespace Tovlin.Device;

/// <summary>What the player feels in the hand, in three strengths.</summary>
public sealed class HapticService : IService
{
    private readonly HapticDynamicData _data;
    private readonly SettingsEventsContainer _settings;

    public HapticService(Context context)
    {
        (_data, _settings) = (context.DynamicData.Haptic, context.Events.Settings);
        context.Events.SaveLoad.AfterDataLoaded += data => Mute(data.Settings.MuteHaptic);
        context.Events.SaveLoad.BeforeDataSave += data => data.Settings.MuteHaptic = _data.Mute;
    }

    private static IHaptics Haptics => World.Current.Outside.Haptics;

    public void Mute(bool mute)
    {
        _data.Mute = mute;
        Haptics.IsEnabled = !mute;
        _settings.MuteHaptic.Value = mute;
    }

    public void Play(HapticType type)
    {
        if (Haptics is { HasAmplitudeControl: true, HasFrequencyControl: true })
            Haptics.Play(PresetOf(type));
        else
            Haptics.Vibrate(1, 1, SecondsOf(type, Haptics.HasAmplitudeControl));
    }

    private static HapticPreset PresetOf(HapticType type) => type switch
    {
        HapticType.Light => HapticPreset.LightImpact,
        HapticType.Medium => HapticPreset.Success,
        HapticType.Heavy => HapticPreset.MediumImpact,
        _ => throw new ArgumentOutOfRangeException(nameof(type)),
    };

    private static float SecondsOf(HapticType type, bool hasAmplitudeControl) => type switch
    {
        HapticType.Light => 0.005f,
        HapticType.Medium => hasAmplitudeControl ? 0.05f : 0.03f,
        HapticType.Heavy => hasAmplitudeControl ? 0.15f : 0.05f,
        _ => throw new ArgumentOutOfRangeException(nameof(type)),
    };
}
