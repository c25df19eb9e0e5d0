namespace Tovlin.Device.Sounds;

[Pending("sounds")]
public sealed class AudioToolFactory;
