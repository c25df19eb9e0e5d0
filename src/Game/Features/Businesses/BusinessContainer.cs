namespace Tovlin.Features.Businesses;

/// <summary>The data of businesses.</summary>
[Pending("businesses")]
public sealed class BusinessContainer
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
