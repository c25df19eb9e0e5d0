using Tovlin.Engine.Audio;

namespace Tovlin.Device.Sounds;

/// <summary>Where the clips of a name were found.</summary>
public enum SoundStorage
{
    InBuild = 0,
    AddressableReference = 1,
    Unknown = 2,
    NotFound = 3,
}

/// <summary>The table of sounds, which gives each name its clips. A name without an entry means the clip of that name.</summary>
public sealed partial class SoundAssetReferences : ISoundScriptable
{
    public const string FILE_NAME = "Sound_Scriptable";

    public List<Sound> Sounds = [];

    /// <summary>Sounds that are only loaded when they are first played.</summary>
    public List<SoundAddressable> AddressableSounds = [];

    private readonly CachedSoundDictionary _cachedIds = [];

    public IReadOnlyList<string> ClipsOf(string key) => SoundOf(key)?.Clips ?? (RemoteOf(key) is null ? [key] : []);

    /// <summary>
    /// Returns one of the name's clips at random, never the same twice in a row. A name without clips isn't searched for again.
    /// </summary>
    public async Task<SoundClip?> GetClip(string key)
    {
        var storage = _cachedIds.TryGetValue(key, out var known) ? known : SoundStorage.InBuild;
        if (storage == SoundStorage.NotFound)
            return null;
        if (storage != SoundStorage.AddressableReference && InBuild(key) is { } clip)
        {
            Remember(SoundStorage.InBuild);
            return clip;
        }

        if (RemoteOf(key)?.GetRandom() is not { } remote)
        {
            _cachedIds[key] = SoundStorage.NotFound;
            return null;
        }

        Remember(SoundStorage.AddressableReference);
        await remote.GetAsync(null);
        return remote.Result as SoundClip;

        void Remember(SoundStorage found)
        {
            if (storage == SoundStorage.Unknown)
                _cachedIds[key] = found;
        }
    }

    /// <summary>Does nothing: sounds are small, so they stay loaded.</summary>
    public void Release(string key)
    {
    }

    private SoundAddressable? RemoteOf(string key) => AddressableSounds.Find(sound => sound.Key == key);

    private Sound? SoundOf(string key) => Sounds.Find(sound => sound.Key == key);

    private SoundClip? InBuild(string key)
    {
        var clip = SoundOf(key) is { } sound ? sound.GetRandom() : ClipsOf(key).FirstOrDefault();
        return clip is null ? null : World.Current.Audio.Find(clip);
    }

    public sealed class Sound
    {
        public string Key = "";

        /// <summary>The names of the files.</summary>
        public List<string> Clips = [];

        private int _lastIndex = -1;

        public string? GetRandom() => TwGeneral.GetRandom(Clips, ref _lastIndex);
    }

    public sealed class SoundAddressable
    {
        public string Key = "";
        public List<RemoteAsset_Audio> Clips = [];

        private int _lastIndex = -1;

        public RemoteAsset_Audio? GetRandom() => TwGeneral.GetRandom(Clips, ref _lastIndex);
    }

    private sealed class CachedSoundDictionary : SerializableDictionary<string, SoundStorage>;
}
