namespace Tovlin.Relations;

[Pending("tags")]
public sealed class TagService(Context context) : PendingService(context);
