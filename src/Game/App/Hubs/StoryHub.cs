namespace Tovlin.App.Hubs;

[Pending("stories")]
public sealed class StoryHub : PendingHub
{
    public bool HaveAd => true;

    public void PushToQueue(string storyId) => _ = storyId;

    public void RemoveAds() { }

    public Task HardShow(string story) => Task.CompletedTask;

    public Task Show(StoryEvent story, bool haveAd) => Task.CompletedTask;
}
