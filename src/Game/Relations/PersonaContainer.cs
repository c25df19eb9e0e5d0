namespace Tovlin.Relations;

/// <summary>The data of friends and strangers.</summary>
[Pending("friends and strangers")]
public sealed class PersonaContainer
{
    public sealed class Dynamic
    {
    }
}
