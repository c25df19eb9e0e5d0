namespace Tovlin.Tutorials;

/// <summary>The data of the first steps of a new player.</summary>
[Pending("the first steps of a new player")]
public sealed class FtueContainer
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
}
