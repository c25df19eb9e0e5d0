namespace Tovlin.Analytics.Support;

[Pending("feedback")]
public sealed class FeedbackService(GameApi api, Context context) : PendingService(api, context);
