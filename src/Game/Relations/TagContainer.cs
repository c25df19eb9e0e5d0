namespace Tovlin.Relations;

/// <summary>The data of tags.</summary>
[Pending("tags")]
public sealed class TagContainer
{
    public sealed class Events
    {
    }
}
