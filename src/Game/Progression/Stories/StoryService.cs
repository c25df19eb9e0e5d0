namespace Tovlin.Progression.Stories;

[Pending("stories")]
public sealed class StoryService(Context context) : PendingService(context)
{
    public void Push(string storyId, bool saveOther) => _ = (storyId, saveOther);
}
