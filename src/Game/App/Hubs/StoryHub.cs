namespace Tovlin.App.Hubs;

[Pending("stories")]
public sealed class StoryHub : PendingHub
{
    public bool HaveAd => true;

    public Task HardShow(string story) => Task.CompletedTask;

    public Task Show(StoryEvent story, bool haveAd) => Task.CompletedTask;
}
