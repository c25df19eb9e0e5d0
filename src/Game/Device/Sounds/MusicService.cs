using System.Threading;
using R3;
using Tovlin.Engine.Audio;

namespace Tovlin.Device.Sounds;

/// <summary>A piece of music and how it is played.</summary>
public sealed record Track(string Path, AudioParameters Parameters);

/// <summary>The music in the background: one piece after another. What is asked for before the save is loaded begins then.</summary>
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

    /// <summary>Makes the tool that plays; what was asked for until now begins then.</summary>
    public void Setup()
    {
        if (_audioTool is not null)
            return;

        _audioTool = _audioToolFactory.Create(_baseSourceName);
        _mute.Subscribe(_audioTool.SetMute);
    }

    /// <summary>Muted music runs on, unheard.</summary>
    public void SetMute(bool mute) => _mute.Value = mute;

    public void Play(string path, bool loop) => PlayAsync(path, loop).Forget($"playing {path}");

    /// <summary>Ends when the piece has come in, or other music has taken its place.</summary>
    public Task PlayAsync(string path, bool loop) => PlaySingle(new(path, loop ? DefaultLoopParameters : DefaultParameters));

    public void Play(string path, AudioParameters? parameters) => Play(new Track(path, parameters ?? DefaultParameters));

    public void Play(Track track) => PlaySingle(track).Forget($"playing {track.Path}");

    /// <summary>One after the other, and again from the first.</summary>
    public void Play(IEnumerable<Track> tracks) => PlayList([.. tracks]).Forget("playing the music");

    /// <summary>Makes the music step back until <see cref="UnFade"/>. It doesn't wait for that.</summary>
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

    /// <summary>Calls off what was asked for before, and plays until it is called off itself.</summary>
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

    /// <summary>Leads the old piece out and the new one in, also when they are the same.</summary>
    private async Task Change(AudioTool tool, Track track, CancellationToken cancel)
    {
        try
        {
            await Exchange(tool, track, cancel);
        }
        catch (OperationCanceledException e)
        {
            Log.Error($"{track.Path} did not come in: {e.Message}");
            throw;
        }
    }

    private async Task Exchange(AudioTool tool, Track track, CancellationToken cancel)
    {
        var needless = track.Path;
        try
        {
            var clip = await _audioClipAssetProvider.Load(track.Path) ?? throw new FileNotFoundException($"There is no {track.Path}");
            cancel.ThrowIfCancellationRequested();
            if (tool.IsPlaying)
                await tool.FadeVolume(0, cancel);
            (needless, tool.Path) = (tool.Path, track.Path);
            tool.Play(clip, track.Parameters with { Pitch = _pitch });
        }
        finally
        {
            _audioClipAssetProvider.Release(needless);
        }

        _lastVolume = track.Parameters.Volume;
        await tool.FadeVolume(_lastVolume, cancel);
    }

    private void OnLoad(PersistentData data)
    {
        _mute.Value = data.Settings.MuteMusic;
        Setup();
    }

    /// <summary>The music lives at the speed of the life. What a sound does by its height, players do by their tempo.</summary>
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
