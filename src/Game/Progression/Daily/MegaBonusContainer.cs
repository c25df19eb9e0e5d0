namespace Tovlin.Progression.Daily;

/// <summary>The data of the mega bonus.</summary>
[Pending("the mega bonus")]
public sealed class MegaBonusContainer
{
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
