using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Audio;

/// <summary>Plays one clip at a time, and single shots over it. It falls silent with its object.</summary>
public sealed class AudioSource : Component
{
    private readonly List<Voice> shots = [];
    private Voice? voice;
    private double start;

    /// <summary>Another clip ends the one that plays.</summary>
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

    /// <summary>0 is silence, 1 and everything above it is full.</summary>
    public float Volume
    {
        get;
        set
        {
            field = value;
            Turn();
        }
    } = 1;

    /// <summary>Speed and height of a sound; 1 is as written. Music changes its tempo and stays in its key.</summary>
    public float Pitch
    {
        get;
        set
        {
            field = value;
            Turn();
        }
    } = 1;

    public bool Loop
    {
        get;
        set
        {
            field = value;
            Turn();
        }
    }

    /// <summary>A muted source runs on silently.</summary>
    public bool Mute
    {
        get;
        set
        {
            field = value;
            Turn();
        }
    }

    /// <summary>Seconds from the start of the clip: where it plays, or where it will begin.</summary>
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

    /// <summary>Plays the clip from <see cref="Position"/>; one that plays already begins anew.</summary>
    public void Play()
    {
        if (IsDestroyed || Clip is null)
            return;
        var from = start;
        Stop();
        voice = new(Clip, from);
        Turn();
        World.Audio.Start(voice);
    }

    /// <summary>Ends the clip and all single shots; the next play begins at the start.</summary>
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

    /// <summary>Plays another clip once, over whatever plays.</summary>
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

    private void Turn()
    {
        if (voice is not null)
            (voice.Volume, voice.Pitch, voice.Loop, voice.Mute) = (Volume, Pitch, Loop, Mute);
        foreach (var shot in shots)
            (shot.Pitch, shot.Mute) = (Pitch, Mute);
    }
}
