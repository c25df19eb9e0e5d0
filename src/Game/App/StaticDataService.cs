namespace Tovlin.App;

[Pending("loading the tables")]
public sealed class StaticDataService(Context context) : PendingService(context);
