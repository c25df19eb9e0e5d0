namespace Tovlin.Device.Sounds;

[Pending("music")]
public sealed class MusicService(AudioToolFactory audioToolFactory, RemoteAssetProvider remoteAssetProvider, Context context) : PendingService(audioToolFactory, remoteAssetProvider, context);
