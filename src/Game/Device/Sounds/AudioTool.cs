using System.Threading;
using Tovlin.Engine.Audio;

namespace Tovlin.Device.Sounds;

/// <summary>Plays one sound at a time, and remembers where each one was when it last faded.</summary>
public sealed class AudioTool : Component
{
    private readonly Dictionary<SoundClip, double> _playbackResumeTime = [];
    private AudioParameters _audioParameters = AudioParameters.Default;

    /// <summary>The key under which the clip was loaded, and under which it is released.</summary>
    public string Path { get; set; } = "";

    /// <summary>Whether the tool belongs to something that exists only for a while.</summary>
    public bool Temp { get; set; }

    public AudioSource Source => field ??= Object.GetOrAdd<AudioSource>();

    public bool IsPlaying => !IsDestroyed && Source.IsPlaying;

    public string ClipName => Source.Clip?.Name ?? "";

    public void Play(SoundClip? clip, AudioParameters parameters)
    {
        if (clip is null)
        {
            Log.Error("Clip is null");
            return;
        }

        _audioParameters = parameters;
        Source.StopAnimations();
        Source.Stop();
        (Source.Clip, Source.Loop, Source.Volume, Source.Pitch) = (clip, parameters.Loop, parameters.Volume, parameters.Pitch);
        Source.Position = StartOf(clip, parameters);
        Source.Play();
    }

    /// <summary>Plays a sound without stopping the current one.</summary>
    public void PlayOneShot(SoundClip? clip) => Source.PlayOnce(clip);

    /// <summary>Changes the loudness gradually. Ends when the target is reached.</summary>
    public async Task FadeVolume(float target, CancellationToken cancel = default)
    {
        if (Source.Clip is { } clip)
            _playbackResumeTime[clip] = Source.Position;
        var fade = Source.VolumeTo(target, _audioParameters.FadeTime);
        await using (cancel.Register(fade.Kill))
            await fade.Ended;
        cancel.ThrowIfCancellationRequested();
    }

    public void SetMute(bool mute) => Source.Mute = mute;

    public void Stop() => Source.Stop();

    /// <summary>Changes the speed and pitch of the sound gradually.</summary>
    public void SlowDown(float pitch, float seconds, float delay) => Source.PitchTo(pitch, seconds).After(delay);

    private double StartOf(SoundClip clip, AudioParameters parameters)
    {
        if (parameters.StartWhereFinished && _playbackResumeTime.TryGetValue(clip, out var left))
            return left;
        return parameters.RandomStart ? Chance.Shared.NextDouble() * 0.75 * clip.Length : 0;
    }
}
