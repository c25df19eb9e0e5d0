namespace Tovlin.App.Hubs;

[Pending("stories")]
public sealed class StoryHub : PendingHub;
