using Tovlin.Engine.Audio;

namespace Tovlin.Device.Sounds;

/// <summary>A table of sounds.</summary>
public interface ISoundScriptable
{
    /// <summary>The clip for a name; null if the table doesn't know the name.</summary>
    Task<SoundClip?> GetClip(string key);

    void Release(string key);
}

/// <summary>Loads clips from the table of sounds at an address.</summary>
public sealed class ScriptableAudioTool<TClip, TTable>(string path, IRemoteAssetService remoteAssetService) : IAssetProvider<TClip>
    where TClip : class
    where TTable : class, ISoundScriptable
{
    private TTable? _soundScriptable;

    public async Task Initialization() => _soundScriptable = await remoteAssetService.LoadAsync<TTable>(path).Task;

    public async Task<TClip?> Load(string id) => _soundScriptable is null ? null : await _soundScriptable.GetClip(id) as TClip;

    public void Release(string id) => _soundScriptable?.Release(id);
}
