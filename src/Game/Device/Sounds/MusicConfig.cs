namespace Tovlin.Device.Sounds;

[Pending("music")]
public sealed class MusicConfig;
