namespace Tovlin.Simulation.Persons;

/// <summary>The data of the character.</summary>
[Pending("the character")]
public sealed class CharacterContainer
{
    public sealed class Dynamic
    {
    }

    public sealed class Persistent
    {
    }
}
