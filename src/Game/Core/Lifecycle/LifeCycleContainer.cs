namespace Tovlin.Core.Lifecycle;

/// <summary>The data of the game clock.</summary>
[Pending("the game clock")]
public sealed class LifeCycleContainer
{
    public sealed class Dynamic
    {
    }

    public sealed class Persistent
    {
    }
}
