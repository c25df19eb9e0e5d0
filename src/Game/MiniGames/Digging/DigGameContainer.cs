namespace Tovlin.MiniGames.Digging;

/// <summary>The data of the digging game.</summary>
[Pending("the digging game")]
public sealed class DigGameContainer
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
