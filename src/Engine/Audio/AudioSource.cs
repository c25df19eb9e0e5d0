using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Audio;

/// <summary>Plays one clip at a time, and single shots over it. It falls silent with its object.</summary>
public sealed class AudioSource : Component
{
    public SoundClip? Clip { get; set; }

    /// <summary>0 is silence, 1 and everything above it is full.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>Speed and height of the sound; 1 is as written.</summary>
    public float Pitch { get; set; } = 1;

    public bool Loop { get; set; }

    /// <summary>A muted source runs on silently.</summary>
    public bool Mute { get; set; }

    /// <summary>Seconds from the start of the clip.</summary>
    public double Position { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Plays the clip from <see cref="Position"/>.</summary>
    public void Play() => IsPlaying = Clip is not null;

    public void Stop() => IsPlaying = false;

    /// <summary>Plays another clip once, over whatever plays.</summary>
    public void PlayOnce(SoundClip? clip, float volume = 1)
    {
    }
}
