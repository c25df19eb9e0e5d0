namespace Tovlin.Device.Sounds;

public interface IAudioToolFactory
{
    AudioTool Create(string baseName);
}

/// <summary>Makes tools that play sounds. They last as long as the game.</summary>
public sealed class AudioToolFactory : IAudioToolFactory
{
    private SceneObject? _parent;
    private int _toolsCount;

    public AudioTool Create(string baseName)
    {
        _parent ??= new("Audio");
        return new SceneObject($"{baseName} {_toolsCount++}", _parent).Add<AudioTool>();
    }
}
