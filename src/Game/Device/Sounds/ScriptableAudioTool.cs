using Tovlin.Engine.Audio;

namespace Tovlin.Device.Sounds;

/// <summary>A table of sounds.</summary>
public interface ISoundScriptable
{
    /// <summary>None for a name that it doesn't know.</summary>
    Task<SoundClip?> GetClip(string key);

    void Release(string key);
}

/// <summary>Gives clips out of the table of sounds at an address.</summary>
public sealed class ScriptableAudioTool<TClip, TTable>(string path, IRemoteAssetService remoteAssetService) : IAssetProvider<TClip>
    where TClip : class
    where TTable : class, ISoundScriptable
{
    private TTable? _soundScriptable;

    public async Task Initialization() => _soundScriptable = await remoteAssetService.LoadAsync<TTable>(path).Task;

    public async Task<TClip?> Load(string id) => _soundScriptable is null ? null : await _soundScriptable.GetClip(id) as TClip;

    public void Release(string id) => _soundScriptable?.Release(id);
}
