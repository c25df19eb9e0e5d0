namespace Tovlin.Tutorials;

[Pending("the first steps of a new player")]
public sealed class FtueHub(PersonaHub personaHub) : PendingHub(personaHub);
