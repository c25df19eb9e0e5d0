namespace Tovlin.DigEvents;

/// <summary>The data of the digging event.</summary>
[Pending("the digging event")]
public sealed class DigEventContainer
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
