namespace Tovlin.Core.Sprites;

[Pending("pictures by key")]
public sealed class TovlinSpriteService(Context context, RemoteAssetService remoteAssetService) : PendingService(context, remoteAssetService);
