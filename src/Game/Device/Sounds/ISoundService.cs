namespace Tovlin.Device.Sounds;

/// <summary>Short sounds by their names.</summary>
public interface ISoundService : IService
{
    void Play(string key);
}
