namespace Tovlin.Relations;

[Pending("friends and strangers")]
public sealed class PersonaHub : PendingHub;
