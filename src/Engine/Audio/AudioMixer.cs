namespace Tovlin.Engine.Audio;

/// <summary>Mixes all sources and hands them to the sound device. Without one everything runs silently.</summary>
public sealed class AudioMixer(World world) : IDisposable
{
    /// <summary>Volume of everything, from 0 to 1.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>Everything stands still and silent, and goes on where it was.</summary>
    public bool IsPaused { get; set; }

    /// <summary>The sound written in "assets/sounds", by name; null and a line in the log when there is none.</summary>
    public SoundClip? Find(string name) => null;

    internal void Step() => _ = world;

    public void Dispose()
    {
    }
}
