using Tovlin.Engine.Audio;

namespace Tovlin.Device.Sounds;

/// <summary>Which sounds answer to a name. A name without an entry means the sound of that name.</summary>
public sealed class SoundAssetReferences
{
    public const string FILE_NAME = "Sound_Scriptable";

    private readonly Dictionary<string, int> _lastIndices = [];

    public Dictionary<string, List<string>> Sounds = [];

    public IReadOnlyList<string> ClipsOf(string key) => Sounds.GetValueOrDefault(key) ?? [key];

    /// <summary>One of several at random, never the same twice in a row; null when there is none.</summary>
    public SoundClip? GetClip(string key)
    {
        var last = _lastIndices.GetValueOrDefault(key, -1);
        var clip = TwGeneral.GetRandom(ClipsOf(key), ref last);
        _lastIndices[key] = last;
        return clip is null ? null : World.Current.Audio.Find(clip);
    }
}
