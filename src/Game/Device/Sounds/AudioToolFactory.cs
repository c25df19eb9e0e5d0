namespace Tovlin.Device.Sounds;

/// <summary>Makes tools that play sounds. They last as long as the game.</summary>
public sealed class AudioToolFactory
{
    private SceneObject? _parent;
    private int _toolsCount;

    public AudioTool Create(string baseName)
    {
        _parent ??= new("Audio");
        return new SceneObject($"{baseName} {_toolsCount++}", _parent).Add<AudioTool>();
    }
}
