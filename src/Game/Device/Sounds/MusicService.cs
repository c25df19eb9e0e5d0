using System.Threading;
using R3;
using Tovlin.Engine.Audio;
using Tovlin.Engine.Storage;

namespace Tovlin.Device.Sounds;

/// <summary>A piece of music and how it is played.</summary>
public sealed record Track(string Path, AudioParameters Parameters);

/// <summary>The music in the background: one piece after another. What is asked for before the save is loaded begins then.</summary>
public sealed class MusicService : IService
{
    public static readonly AudioParameters DefaultParameters = new() { FadeTime = 0.2f, StartWhereFinished = true };

    public static readonly AudioParameters DefaultLoopParameters = DefaultParameters with { Loop = true };

    private const string _baseSourceName = "Music Service Source";
    private const float DimSeconds = 1;

    private readonly AudioToolFactory _audioToolFactory;
    private readonly RemoteAssetService _assets;
    private readonly ReactiveProperty<bool> _mute = new(false);
    private AudioTool? _audioTool;
    private AssetHandle<SoundClip>? _clip;
    private CancellationTokenSource? _cancellationTokenSource;
    private float _pitch = 1;
    private float _lastVolume = 1;
    private bool _isFade;

    public MusicService(AudioToolFactory factory, RemoteAssetService assets, Context context)
    {
        (_audioToolFactory, _assets) = (factory, assets);
        context.Events.Settings.MuteMusic = _mute;
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.BeforeDataSave += data => data.Settings.MuteMusic = _mute.Value;
        context.Events.TimeManagement.TimeStateChanged.Subscribe(OnTimeControlChanged);
    }

    /// <summary>Muted music runs on, unheard.</summary>
    public void SetMute(bool mute) => _mute.Value = mute;

    public void Play(string path, bool loop) => Play(new Track(path, loop ? DefaultLoopParameters : DefaultParameters));

    public void Play(Track track) => PlaySingle(track).Forget($"playing {track.Path}");

    /// <summary>One after the other, and again from the first.</summary>
    public void Play(IReadOnlyList<Track> tracks) => PlayList(tracks).Forget("playing the music");

    /// <summary>Makes the music step back until <see cref="UnFade"/>.</summary>
    public void Fade(float volume)
    {
        if (_isFade)
            return;
        _isFade = true;
        _audioTool?.Source.VolumeTo(volume, DimSeconds);
    }

    public void UnFade()
    {
        if (!_isFade)
            return;
        _isFade = false;
        _audioTool?.Source.VolumeTo(_lastVolume, DimSeconds);
    }

    private async Task PlaySingle(Track track)
    {
        var tool = await WhenReady();
        await Change(tool, track, TaskExtensions.RefreshToken(ref _cancellationTokenSource));
    }

    private async Task PlayList(IReadOnlyList<Track> tracks)
    {
        var tool = await WhenReady();
        var cancel = TaskExtensions.RefreshToken(ref _cancellationTokenSource);
        for (var i = 0; i < tracks.Count; i = (i + 1) % tracks.Count)
        {
            await Change(tool, tracks[i], cancel);
            while (tool.IsPlaying)
                await Flow.Delay(1000, cancel);
        }
    }

    private async Task<AudioTool> WhenReady()
    {
        await Flow.Until(() => _audioTool is not null);
        return _audioTool!;
    }

    /// <summary>Leads the old piece out and the new one in. The same one simply goes on.</summary>
    private async Task Change(AudioTool tool, Track track, CancellationToken cancel)
    {
        _lastVolume = track.Parameters.Volume;
        if (tool.IsPlaying && tool.ClipName == track.Path)
        {
            tool.Source.Loop = track.Parameters.Loop;
            tool.Source.VolumeTo(_lastVolume, track.Parameters.FadeTime);
            return;
        }

        var next = _assets.Load<SoundClip>(track.Path);
        try
        {
            var clip = await next.Task;
            if (tool.IsPlaying)
                await tool.FadeVolume(0, cancel);
            cancel.ThrowIfCancellationRequested();
            tool.Play(clip, track.Parameters with { Pitch = _pitch });
            (next, _clip) = (_clip, next);
        }
        finally
        {
            next?.Release();
        }
    }

    private void OnLoad(PersistentData data)
    {
        _mute.Value = data.Settings.MuteMusic;
        if (_audioTool is not null)
            return;
        _audioTool = _audioToolFactory.Create(_baseSourceName);
        _mute.Subscribe(_audioTool.SetMute);
    }

    /// <summary>The music lives at the speed of the life.</summary>
    private void OnTimeControlChanged(TimeState state)
    {
        _pitch = state switch
        {
            TimeState.Normal => 1,
            TimeState.SpeedUp => 1.2f,
            _ => 0.8f,
        };
        if (_audioTool is not null)
            _audioTool.Source.Pitch = _pitch;
    }
}
