namespace Tovlin.Device;

[Pending("the platform account")]
public sealed class AndroidStoreGamesManager() : PendingService(), IPlatformGameManager;
