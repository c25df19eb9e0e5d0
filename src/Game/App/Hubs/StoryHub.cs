namespace Tovlin.App.Hubs;

[Pending("stories")]
public sealed class StoryHub : PendingHub
{
    public bool HaveAd => true;

    public Task Show(StoryEvent story, bool haveAd) => Task.CompletedTask;
}
