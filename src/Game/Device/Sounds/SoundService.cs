using R3;

namespace Tovlin.Device.Sounds;

/// <summary>Plays short sounds, up to ten at a time. What can't be heard at once is dropped, not played later.</summary>
public sealed class SoundService : ISoundService
{
    public const int MaxSoundCount = 10;

    private const string _baseSourceName = "Sound Service Source";

    /// <summary>Seconds between two equal sounds.</summary>
    private const double _minimumInterval = 0.05;

    private readonly AudioToolFactory _audioToolFactory;
    private readonly RemoteAssetService _assets;
    private readonly ReactiveProperty<bool> _mute = new(false);
    private readonly Stack<AudioTool> _sourcePool = new();
    private readonly Dictionary<string, double> _lastPlayed = [];
    private readonly AudioParameters _defaultParameters = new() { Volume = 0.6f };
    private SoundAssetReferences? _sounds;

    public SoundService(AudioToolFactory factory, RemoteAssetService assets, Context context)
    {
        (_audioToolFactory, _assets) = (factory, assets);
        context.Events.Settings.MuteSound = _mute;
        context.Events.SaveLoad.AfterDataLoaded += data => OnLoad(data).Forget("getting the sounds ready");
        context.Events.SaveLoad.BeforeDataSave += data => data.Settings.MuteSound = _mute.Value;
    }

    public ReadOnlyReactiveProperty<bool> Mute => _mute;

    private bool IsPlayAccessible => _sounds is not null && !_mute.Value;

    public void SetMute(bool mute) => _mute.Value = mute;

    public void Play(string key) => Play(key, _defaultParameters);

    public void Play(string key, float volume) => Play(key, _defaultParameters with { Volume = volume });

    /// <param name="key">The sound's name.</param>
    /// <param name="parameters">How it is played.</param>
    /// <param name="on">Who wants to stop or slow the sound brings a tool of his own.</param>
    public void Play(string key, AudioParameters parameters, AudioTool? on = null)
    {
        if (Time.RealElapsed - _lastPlayed.GetValueOrDefault(key, double.NegativeInfinity) < _minimumInterval)
            return;
        _lastPlayed[key] = Time.RealElapsed;
        if (!IsPlayAccessible)
            return;
        if (on is not null)
            Start(on, key, parameters);
        else if (_sourcePool.TryPop(out var tool))
            PlayOn(tool, key, parameters).Forget($"playing {key}");
    }

    public async Task PlayDelayed(string key, int delayMs)
    {
        await Flow.Delay(delayMs);
        Play(key, 1);
    }

    private async Task PlayOn(AudioTool tool, string key, AudioParameters parameters)
    {
        try
        {
            Start(tool, key, parameters);
            await Flow.While(() => tool.IsPlaying);
        }
        finally
        {
            _sourcePool.Push(tool);
        }
    }

    private void Start(AudioTool tool, string key, AudioParameters parameters)
    {
        if (_sounds!.GetClip(key) is { } clip)
            tool.Play(clip, parameters);
    }

    private async Task OnLoad(PersistentData data)
    {
        _mute.Value = data.Settings.MuteSound;
        if (_sourcePool.Count > 0 || _sounds is not null)
            return;
        for (var i = 0; i < MaxSoundCount; i++)
            _sourcePool.Push(_audioToolFactory.Create(_baseSourceName));
        _sounds = await _assets.Load<SoundAssetReferences>(SoundAssetReferences.FILE_NAME).Task;
    }
}
