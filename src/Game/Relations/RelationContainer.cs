namespace Tovlin.Relations;

/// <summary>The data of relations.</summary>
[Pending("relations")]
public sealed class RelationContainer
{
    public sealed class Static
    {
    }

    public sealed class Dynamic
    {
    }

    public sealed class Persistent
    {
    }

    public sealed class Events
    {
    }
}
