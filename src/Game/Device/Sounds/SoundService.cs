/*
 * Plays clips by name on a pool of audio tools, which is filled once after the first save data has
 * loaded. Play checks the repeat limit, the mute state and the pool; PlayOn then takes a tool,
 * loads the clip, waits until it has ended and gives the tool back. Until Setup is done the pool
 * is empty, so sounds are dropped. The mute state is taken from each load and written back before
 * each save.
 */
using R3;
using Tovlin.Engine.Audio;

namespace Tovlin.Device.Sounds;

/// <summary>Plays short sounds, up to ten at a time. Further sounds are dropped, not played later.</summary>
public sealed class SoundService : ISoundService
{
    public const int MaxSoundCount = 10;

    private const string _baseSourceName = "Sound Service Source";

    /// <summary>The least number of seconds between two equal sounds.</summary>
    private const double _minimumInterval = 0.05;

    private readonly IAudioToolFactory _audioToolFactory;
    private readonly IAssetProvider<SoundClip> _audioClipAssetProvider;
    private readonly ReactiveProperty<bool> _mute = new(false);
    private readonly Stack<AudioTool> _sourcePool = new();
    private readonly Dictionary<string, double> _lastPlayed = [];
    private readonly AudioParameters _defaultParameters = new() { Volume = 0.6f };
    private Task? _setup;

    public SoundService(IAudioToolFactory factory, IAssetProvider<SoundClip> clips, Context context)
    {
        (_audioToolFactory, _audioClipAssetProvider) = (factory, clips);
        context.Events.Settings.MuteSound = _mute;
        context.Events.SaveLoad.AfterDataLoaded += data => OnLoad(data).Forget("getting the sounds ready");
        context.Events.SaveLoad.BeforeDataSave += data => data.Settings.MuteSound = _mute.Value;
    }

    public ReadOnlyReactiveProperty<bool> Mute => _mute;

    /// <summary>Whether a sound would be heard now.</summary>
    public bool IsPlayAccessible => !_mute.Value && _sourcePool.Count > 0;

    public void SetMute(bool mute) => _mute.Value = mute;

    public void Play(string key, float volume) => Play(key, _defaultParameters with { Volume = volume });

    public void Play(string key, AudioParameters? parameters = null)
    {
        // A name that hasn't been played yet counts as infinitely long ago, so its first call
        // passes. A second call 0.03 seconds later is dropped.
        if (Time.RealElapsed - _lastPlayed.GetValueOrDefault(key, double.NegativeInfinity) < _minimumInterval)
            return;
        // Noted before the mute and pool check, so a sound that is dropped there starts the
        // interval too.
        _lastPlayed[key] = Time.RealElapsed;
        if (IsPlayAccessible)
            PlayOn(key, parameters ?? _defaultParameters).Forget($"playing {key}");
        else if (World.Current.Device.IsDevelopment && !_mute.Value && _setup is { IsCompleted: true })
            Logger.LogWarning("AudioSource pool is empty");
    }

    /// <summary>
    /// The repeat limit, the mute state and the pool are checked after the wait, not at the time of
    /// the call.
    /// </summary>
    public async Task PlayDelayed(string key, int delayMs)
    {
        await Flow.Delay(delayMs);
        Play(key, 1);
    }

    /// <summary>Plays a sound with a tool of the pool, unless the caller has passed a tool to slow the sound down or stop it.</summary>
    private async Task PlayOn(string key, AudioParameters parameters)
    {
        var tool = parameters.AudioTool ?? _sourcePool.Pop();
        try
        {
            if (await _audioClipAssetProvider.Load(key) is not { } clip)
            {
                Log.Error($"AudioClip not found: {key}");
                return;
            }

            tool.Play(clip, parameters);
            await Flow.While(() => tool.IsPlaying);
            _audioClipAssetProvider.Release(tool.ClipName);
        }
        finally
        {
            // Runs even if the clip is missing or its loading fails, so the pool doesn't shrink. A
            // tool passed by the caller stays out of the pool.
            if (parameters.AudioTool is null)
                _sourcePool.Push(tool);
        }
    }

    private Task OnLoad(PersistentData data)
    {
        _mute.Value = data.Settings.MuteSound;
        // Later loads get the same task, so the pool isn't filled a second time.
        return _setup ??= Setup();
    }

    private async Task Setup()
    {
        // Must end before the pool is filled, because a filled pool is what lets Play go on to
        // load clips.
        await _audioClipAssetProvider.Initialization();
        for (var i = 0; i < MaxSoundCount; i++)
            _sourcePool.Push(_audioToolFactory.Create(_baseSourceName));
    }
}
