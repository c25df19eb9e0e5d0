using R3;

namespace Tovlin.Device.Sounds;

/// <summary>Short sounds by their names.</summary>
public interface ISoundService : IService
{
    ReadOnlyReactiveProperty<bool> Mute { get; }

    void SetMute(bool mute);

    /// <summary>Without parameters it is played like most sounds, a little below full.</summary>
    void Play(string key, AudioParameters? parameters = null);
}
