namespace Tovlin.Analytics.Support;

[Pending("feedback")]
public sealed class FeedbackService(GameApi api, Context context) : PendingService(api, context)
{
    public bool Check() => false;

    public Task ShowReview() => Task.CompletedTask;
}
