namespace Tovlin.Relations;

[Pending("relations")]
public sealed class RelationHub : PendingHub;
