using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Audio;

/// <summary>Plays one clip at a time, and single sounds over it. They stop when its object is destroyed.</summary>
public sealed class AudioSource : Component
{
    private readonly List<Voice> shots = [];
    private Voice? voice;
    private double start;

    /// <summary>The clip to play. Setting another one stops the current one.</summary>
    public SoundClip? Clip
    {
        get;
        set
        {
            if (field == value)
                return;
            Stop();
            field = value;
        }
    }

    /// <summary>From 0 (silent) to 1 (full); higher values count as 1.</summary>
    public float Volume
    {
        get;
        set
        {
            field = value;
            ApplySettings();
        }
    } = 1;

    /// <summary>Speed and pitch of a sound; 1 is as written. For music only the tempo changes.</summary>
    public float Pitch
    {
        get;
        set
        {
            field = value;
            ApplySettings();
        }
    } = 1;

    public bool Loop
    {
        get;
        set
        {
            field = value;
            ApplySettings();
        }
    }

    /// <summary>A muted source continues silently.</summary>
    public bool Mute
    {
        get;
        set
        {
            field = value;
            ApplySettings();
        }
    }

    /// <summary>Seconds from the start of the clip: the current position, or where it will begin to play.</summary>
    public double Position
    {
        get => IsPlaying ? voice!.Position : start;
        set
        {
            var inside = Math.Clamp(value, 0, Clip?.Length ?? 0);
            if (IsPlaying)
                voice!.Position = inside;
            else
                start = inside;
        }
    }

    public bool IsPlaying => voice is { IsOver: false };

    /// <summary>Plays the clip from <see cref="Position"/>. If it is playing, it starts again.</summary>
    public void Play()
    {
        if (IsDestroyed || Clip is null)
            return;
        var from = start;
        Stop();
        voice = new(Clip, from);
        ApplySettings();
        World.Audio.Start(voice);
    }

    /// <summary>Stops the clip and all single sounds. The next play begins at the start.</summary>
    public void Stop()
    {
        start = 0;
        if (voice is not null)
            voice.IsStopping = true;
        voice = null;
        foreach (var shot in shots)
            shot.IsStopping = true;
        shots.Clear();
    }

    /// <summary>Plays another clip once, over the current one.</summary>
    public void PlayOnce(SoundClip? clip, float volume = 1)
    {
        if (IsDestroyed || clip is null)
            return;
        shots.RemoveAll(static s => s.IsOver);
        var shot = new Voice(clip, 0) { Volume = Math.Clamp(volume, 0, 1) * Math.Clamp(Volume, 0, 1), Pitch = Pitch, Mute = Mute };
        shots.Add(shot);
        World.Audio.Start(shot);
    }

    protected internal override void OnDetached() => Stop();

    private void ApplySettings()
    {
        if (voice is not null)
            (voice.Volume, voice.Pitch, voice.Loop, voice.Mute) = (Volume, Pitch, Loop, Mute);
        foreach (var shot in shots)
            (shot.Pitch, shot.Mute) = (Pitch, Mute);
    }
}
