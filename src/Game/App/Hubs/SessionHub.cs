namespace Tovlin.App.Hubs;

[Pending("lives that end and begin")]
public sealed class SessionHub(TouchHub touchHub) : PendingHub(touchHub);
