namespace Tovlin.Progression.Stories;

[Pending("stories")]
public sealed class StoryService(Context context) : PendingService(context);
