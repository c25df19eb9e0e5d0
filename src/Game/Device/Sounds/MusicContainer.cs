namespace Tovlin.Device.Sounds;

/// <summary>The data of music.</summary>
[Pending("music")]
public sealed class MusicContainer
{
    public sealed class Static
    {
        public MusicConfig? Config;
    }
}
