namespace Tovlin.App;

[Pending("saving a life")]
public sealed class SaveService(Context context) : PendingService(context);
