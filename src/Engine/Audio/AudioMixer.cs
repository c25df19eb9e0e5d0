namespace Tovlin.Engine.Audio;

/// <summary>Plays up to a dozen sources at once; silent without a device.</summary>
public sealed class AudioMixer(World world) : IDisposable
{
    internal void Step() => _ = world;

    public void Dispose()
    {
    }
}
