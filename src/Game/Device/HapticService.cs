/*
 * Connects the mute setting and the game's vibrations with one HapticManager. The setting comes in
 * when a save is loaded and goes back out before the next save is written.
 */
namespace Tovlin.Device;

/// <summary>Lets the device vibrate, in three strengths.</summary>
public sealed class HapticService : IService
{
    private readonly HapticDynamicData _data;
    private readonly HapticManager _manager;
    private readonly SettingsEventsContainer _settings;

    public HapticService(Context context)
    {
        (_data, _settings) = (context.DynamicData.Haptic, context.Events.Settings);
        // Inactive objects are searched too, so that an existing manager is reused instead of a
        // second one being added.
        _manager = World.Current.Registry.Find<HapticManager>(includeInactive: true) ?? new SceneObject("Haptics").Add<HapticManager>();
        _manager.Initialize();
        context.Events.SaveLoad.AfterDataLoaded += data => Mute(data.Settings.MuteHaptic);
        context.Events.SaveLoad.BeforeDataSave += data => data.Settings.MuteHaptic = _data.Mute;
    }

    /// <summary>
    /// Changes the flag that gets saved, the device and the observable setting together; setting
    /// just one of them would let them drift apart.
    /// </summary>
    public void Mute(bool mute)
    {
        _data.Mute = mute;
        _manager.SetMute(mute);
        _settings.MuteHaptic.Value = mute;
    }

    public void Play(HapticType type) => _manager.Play(type);
}
