using R3;

namespace Tovlin.Device.Sounds;

/// <summary>Plays short sounds by their names.</summary>
public interface ISoundService : IService
{
    ReadOnlyReactiveProperty<bool> Mute { get; }

    void SetMute(bool mute);

    /// <summary>Plays a sound. Without parameters it is a little softer than full.</summary>
    void Play(string key, AudioParameters? parameters = null);
}
