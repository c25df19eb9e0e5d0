using System.Threading;
using R3;
using Tovlin.Engine.Audio;

namespace Tovlin.Device.Sounds;

/// <summary>A piece of music and how it is played.</summary>
public sealed record Track(string Path, AudioParameters Parameters);

/// <summary>
/// Plays music in the background, one piece after another. Music that is requested before the save is loaded begins after that.
/// </summary>
public sealed class MusicService : IService
{
    public static readonly AudioParameters DefaultParameters = new() { Volume = 1, FadeTime = 0.2f, StartWhereFinished = true };

    public static readonly AudioParameters DefaultLoopParameters = DefaultParameters with { Loop = true };

    private const string _baseSourceName = "Music Service Source";
    private const float DimSeconds = 1;

    private readonly IAudioToolFactory _audioToolFactory;
    private readonly IAssetProvider<SoundClip> _audioClipAssetProvider;
    private readonly INextClipProvider _nextClipProvider = new NextInListClipProvider();
    private readonly ReactiveProperty<bool> _mute = new(false);
    private AudioTool? _audioTool;
    private CancellationTokenSource? _cancellationTokenSource;
    private float _pitch = 1;
    private float _lastVolume = 1;
    private bool _isFade;

    public MusicService(IAudioToolFactory factory, IAssetProvider<SoundClip> clips, Context context)
    {
        (_audioToolFactory, _audioClipAssetProvider) = (factory, clips);
        context.Events.Settings.MuteMusic = _mute;
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.BeforeDataSave += data => data.Settings.MuteMusic = _mute.Value;
        context.Events.Lifecycle.OnApplicationQuit.Take(1).Subscribe(_ => _cancellationTokenSource?.Cancel());
        context.Events.TimeManagement.TimeStateChanged.Subscribe(OnTimeControlChanged);
    }

    /// <summary>Creates the tool that plays the music. Music that was requested before begins now.</summary>
    public void Setup()
    {
        if (_audioTool is not null)
            return;

        _audioTool = _audioToolFactory.Create(_baseSourceName);
        _mute.Subscribe(_audioTool.SetMute);
    }

    /// <summary>Mutes the music or lets it be heard again. Muted music goes on silently.</summary>
    public void SetMute(bool mute) => _mute.Value = mute;

    public void Play(string path, bool loop) => PlayAsync(path, loop).Forget($"playing {path}");

    /// <summary>Plays one piece. Ends when it has faded in, or when other music has replaced it.</summary>
    public Task PlayAsync(string path, bool loop) => PlaySingle(new(path, loop ? DefaultLoopParameters : DefaultParameters));

    public void Play(string path, AudioParameters? parameters) => Play(new Track(path, parameters ?? DefaultParameters));

    public void Play(Track track) => PlaySingle(track).Forget($"playing {track.Path}");

    /// <summary>Plays the pieces in their order, and begins again after the last.</summary>
    public void Play(IEnumerable<Track> tracks) => PlayList([.. tracks]).Forget("playing the music");

    /// <summary>Makes the music softer until <see cref="UnFade"/>. Returns at once.</summary>
    public Task Fade(float volume) => Dim(true, volume);

    public Task UnFade() => Dim(false, _lastVolume);

    private Task Dim(bool isFade, float volume)
    {
        if (_isFade != isFade)
            _audioTool?.Source.VolumeTo(volume, DimSeconds);
        _isFade = isFade;
        return Task.CompletedTask;
    }

    private Task PlaySingle(Track track) => Replace((tool, cancel) => Change(tool, track, cancel));

    private Task PlayList(IReadOnlyList<Track> tracks) => Replace(async (tool, cancel) =>
    {
        for (var index = -1; tracks.Count > 0;)
        {
            index = _nextClipProvider.GetNextIndex(index, tracks);
            await Change(tool, tracks[index], cancel);
            do
                await Flow.Delay(1000, cancel);
            while (tool.IsPlaying);
        }
    });

    /// <summary>Stops what was requested before, and plays until other music is requested.</summary>
    private async Task Replace(Func<AudioTool, CancellationToken, Task> play)
    {
        await Flow.Until(() => _audioTool is not null);
        var cancel = TaskExtensions.RefreshToken(ref _cancellationTokenSource);
        try
        {
            await play(_audioTool!, cancel);
        }
        catch (OperationCanceledException) when (cancel.IsCancellationRequested)
        {
            // Other music was asked for, or the game ends.
        }
    }

    /// <summary>Fades the old piece out and the new one in, even if they are the same.</summary>
    private async Task Change(AudioTool tool, Track track, CancellationToken cancel)
    {
        try
        {
            await LoadAndFadeIn(tool, track, cancel);
        }
        catch (OperationCanceledException e)
        {
            Log.Error($"{track.Path} did not come in: {e.Message}");
            throw;
        }
    }

    private async Task LoadAndFadeIn(AudioTool tool, Track track, CancellationToken cancel)
    {
        var unused = track.Path;
        try
        {
            var clip = await _audioClipAssetProvider.Load(track.Path) ?? throw new FileNotFoundException($"There is no {track.Path}");
            cancel.ThrowIfCancellationRequested();
            if (tool.IsPlaying)
                await tool.FadeVolume(0, cancel);
            (unused, tool.Path) = (tool.Path, track.Path);
            tool.Play(clip, track.Parameters with { Pitch = _pitch });
        }
        finally
        {
            _audioClipAssetProvider.Release(unused);
        }

        _lastVolume = track.Parameters.Volume;
        await tool.FadeVolume(_lastVolume, cancel);
    }

    private void OnLoad(PersistentData data)
    {
        _mute.Value = data.Settings.MuteMusic;
        Setup();
    }

    /// <summary>
    /// Plays the music faster or slower with the speed of the life. For music the pitch of a source only changes the tempo.
    /// </summary>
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
