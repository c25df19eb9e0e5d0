namespace Tovlin.Device.Sounds;

[Pending("sounds and music")]
public sealed class AudioHub : PendingHub;
